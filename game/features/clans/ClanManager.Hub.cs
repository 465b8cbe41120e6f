namespace Game.Features.Clans;

/// <summary>Who is honoured in the hall of the clan.</summary>
public enum eClanHubRanker
{
    Master,
    StarPoint,
    BattleMVP,
    Donation,
}

public sealed partial class ClanManager
{
    /// <summary>None of a kind where nobody has earned it yet.</summary>
    public Dictionary<eClanHubRanker, MatchUserProfileHub?> ClanHubRankers { get; } = [];

    /// <summary>The hall knows whom to honour.</summary>
    public bool isExistClanMasterinRankers => ClanHubRankers.ContainsKey(eClanHubRanker.Master);

    /// <summary>Asks who stands in the hall today.</summary>
    /// <param name="done">With false when the player was told why not.</param>
    public void RequestClanHubRanker(Action<bool> done) => ClanService.RequestClanHubRanker(OwnClan, (result, answer) =>
    {
        if (!result.isSuccess && !ClanRefusals.Tell(result))
            return;

        SetClanHubRankers(answer.ToObject<MatchUserProfileHub>("CLAN_MASTER"), answer.ToObject<MatchUserProfileHub>("STARPOINT_MASTER"),
            answer.ToObject<MatchUserProfileHub>("CLAN_BATTLE_MVP"), answer.ToObject<MatchUserProfileHub>("DONATE_MASTER"));
        if (answer != null)
            TakeSeason(answer);
        done(result.isSuccess);
    });

    public void SetClanHubRankers(MatchUserProfileHub? clanMaster, MatchUserProfileHub? star, MatchUserProfileHub? battle, MatchUserProfileHub? donation)
    {
        ClanHubRankers[eClanHubRanker.Master] = clanMaster;
        ClanHubRankers[eClanHubRanker.StarPoint] = star;
        ClanHubRankers[eClanHubRanker.BattleMVP] = battle;
        ClanHubRankers[eClanHubRanker.Donation] = donation;
    }

    /// <summary>Takes how the last season of battles ended, when the player does not know it yet.</summary>
    partial void TakeSeason(JsonData answer);
}
