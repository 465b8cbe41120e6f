namespace Game.Features.Clans;

public sealed partial class ClanManager
{
    /// <summary>What the last season of battles brought; none once the player has seen it.</summary>
    public List<RewardItem>? ClanSeasonRewardItems { get; private set; }

    /// <summary>The place of the clan in that season.</summary>
    public int ClanSeasonRanking { get; private set; }

    /// <summary>Battles of the clan, the newest first.</summary>
    public List<ClanMatchBattleInfo> ClanMatchBattleInfoList { get; private set; } = [];

    /// <summary>The best clans of the season.</summary>
    public List<ClanMatchClanRankInfo> ClanMatchClanRankList { get; private set; } = [];

    public ClanMatchClanRankInfo? ClanMatchMyRankInfo { get; private set; }

    /// <summary>Who leads the first clan.</summary>
    public UserProfileData? TopRankingClanMasterProfile { get; private set; }

    public void SetClanSeasonRankingInfo(List<RewardItem>? data, int ranking) => (ClanSeasonRewardItems, ClanSeasonRanking) = (data, ranking);

    /// <summary>Tells how the last battle ended, once.</summary>
    public void SendClanMatchReward()
    {
        if (myClanMemberInfo is not { show_reward: false } own)
            return;

        own.show_reward = true;
        ClanService.RequestClanMatchReward(ClanIdx, (result, end) =>
        {
            if (Passes(result) && end != null)
                UIPopupUtil.ShowPopup(UIClanBattleResultPopup.PREFAB_NAME, new() { { UIClanBattleResultPopup.RESULT, end } });
        });
    }

    /// <param name="isRecent">Of the last battle, not of the one that runs.</param>
    public void SendClanMatchReplayInfo(bool isRecent, Action<List<ClanMatchReplayInfo>> done) => ClanService.RequestClanMatchReplayInfo(ClanIdx, isRecent, (result, attacks) =>
    {
        if (Passes(result))
            done(attacks ?? []);
    });

    public void RequestClanMatchBattleLog(Action done) => ClanService.RequestClanMatchBattleLog(ClanIdx, (result, battles) =>
    {
        ClanMatchBattleInfoList = battles ?? [];
        if (Passes(result))
            done();
    });

    /// <summary>The best clans, and who leads the first of them.</summary>
    public void RequestClanMatchClanRanking(Action done) => ClanService.RequestClanMatchClanRanking(ClanIdx, (result, answer) =>
    {
        if (!Passes(result))
            return;
        (ClanMatchClanRankList, ClanMatchMyRankInfo) = (answer.ToObject<List<ClanMatchClanRankInfo>>("CLAN_RANK_TOP100_INFO") ?? [], answer.ToObject<ClanMatchClanRankInfo>("MY_CLAN_RANK_INFO"));
        UserDataService.RequestUserProfileData(answer.ToObject<long>("TOP_CLAN_MASTER_INDEX"), (_, profile) =>
        {
            TopRankingClanMasterProfile = profile;
            done();
        });
    });

    partial void TakeSeason(JsonData answer) => SetClanSeasonRankingInfo(answer.ToObject<List<RewardItem>>("CLANBATTLE_SEASON_REWARD_LIST"), answer.ToObject<int>("CLANBATTLE_SEASON_RANKING"));
}
