namespace Game.Features.Leagues;

/// <summary>Asks the server about the league of the best.</summary>
public sealed class MasterLeagueService : ServiceBase
{
    /// <summary>A failure is told to nobody: the league shows them when it can.</summary>
    public static void RequestMasterLeagueScoreTopRankers(Action<bool, List<MatchUserProfileHub>?>? onResult) =>
        QuorinsKitController.Instance.SendPacket(ZRServiceAddress.MasterLeague.url_requestMasterLeagueScoreRankers, GetInputJsonData(), (result, _, answer) =>
        {
            if (!result.isSuccess)
                return;
            var rankers = answer.ToObject<List<string>>("PICKED_USER_LIST") is { Count: > 0 } texts
                ? texts.Where(text => text.Length > 0).Select(text => JsonMapper.ToObject<MatchUserProfileHub>(text)!).ToList()
                : null;
            onResult?.Invoke(true, rankers);
        });
}
