using static Game.Telemetry.LogBase.ActionName;

namespace Game.Net;

/// <summary>Notes how the results of matches get through, since a lost one costs the player a match.</summary>
public sealed partial class QuorinsKitController
{
    static void LogGameResult(QuorinsWWW request)
    {
        if (!request.RequestAction.Contains("requestgameresult", StringComparison.OrdinalIgnoreCase))
            return;

        request.OnRequestStart += tries =>
        {
            if (tries < 2)
                LogManager.UserAction((tries, GameManager.IsAdShowOnResult) switch
                {
                    (0, false) => MATCH_RESULT_START_NO_AD,
                    (0, true) => MATCH_RESULT_START_AD,
                    (_, false) => MATCH_RESULT_RETRY_NO_AD,
                    (_, true) => MATCH_RESULT_RETRY_AD,
                });
        };
        request.OnRequestFinish += success =>
        {
            if (success)
                LogManager.UserAction(GameManager.IsAdShowOnResult ? MATCH_RESULT_FINISH_AD : MATCH_RESULT_FINISH_NO_AD);
        };
    }
}
