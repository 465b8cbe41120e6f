namespace Game.Features.Matches.Master;

/// <summary>Asks the server about the league of the best.</summary>
public sealed class MasterLeagueService : ServiceBase
{
    /// <summary>A failure is told to nobody: the league shows them when it can.</summary>
    public static void RequestMasterLeagueScoreTopRankers(Action<bool, List<MatchUserProfileHub>?>? onResult) =>
        Ask<List<string>>(ZRServiceAddress.MasterLeague.url_requestMasterLeagueScoreRankers, null, "PICKED_USER_LIST", (result, texts) =>
        {
            if (result.isSuccess)
                onResult?.Invoke(true, texts is { Count: > 0 } ? [.. texts.Where(text => text.Length > 0).Select(text => JsonMapper.ToObject<MatchUserProfileHub>(text)!)] : null);
        }, quiet: true);
}
