namespace Game.Features.Lobby.Topmenu;

/// <summary>The small jobs that a boxer does by the way.</summary>
public sealed class ExtraIncomeService : ServiceBase
{
    /// <summary>The account knows afterwards when the next job is done. The first one begins with the question.</summary>
    public static void RequestNextExtraIncomeTime(Action<QuorinsResult> callback) =>
        Do(ZRServiceAddress.url_requestNextExtraIncomeTime, null, callback, quiet: true);

    public static void RequestExtraIncomeReward(Action<QuorinsResult, ExtraIncomePriceData?> callback) =>
        Ask<ExtraIncomePriceData>(ZRServiceAddress.url_requestExtraIncomeReward, null, "EXTRA_INCOME_REWARD", (result, job) => callback(result, job));
}
