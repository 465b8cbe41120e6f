namespace Game.Features.Leagues;

/// <summary>The league of this week.</summary>
public sealed class DivisionLeagueManager : MonoSingleton<DivisionLeagueManager>
{
    public static readonly IntentKey<DivisionRanking> DIVISION_RANKING = new(DivisionRanking.Parse);
    public static readonly IntentKey<LeagueSchedule> DIVISION_SCHEDULE = new();
    public static readonly IntentKey<bool> BLINDMATCH_ON = new();
    public static readonly IntentKey<bool> TOP_DIVISION_BLINDMATCH_ON = new();

    /// <summary>So many tiers up or down that the player does not know of yet.</summary>
    int? tierDelta;

    public DivisionRanking? ranking { get; private set; }

    public LeagueSchedule? schedule { get; private set; }

    public bool isBlindMatchOn { get; private set; }

    public bool isTopDivisionBlindMatchOn { get; private set; }

    /// <summary>The last week, while the player has not seen how it ended.</summary>
    public DivisionRanking? prevRanking { get; private set; }

    public List<RewardItem>? RewardList { get; private set; }

    public int PrevWeekIdx { get; private set; }

    public bool IsPossiblePrevAward => prevRanking != null;

    public string myTierImage => TierTable.Instance.GetBoxData((int)(ranking?.MyData?.SCORE ?? 0), 0)?.TierImage ?? "";

    /// <summary>Until the groups are made anew.</summary>
    public TimeSpan NextDivisionRankingRemainTime => (schedule?.end_time ?? Constants.NextWeekDateTime) - CommonUtil.UTCNow;

    /// <summary>The player rose or fell, and does not know it yet.</summary>
    public bool NotifyTierChange => tierDelta is not (null or 0);

    /// <summary>The tier before and now.</summary>
    public event Action<int, int>? DivisionChanged;

    public static ZRRankingProfile TranslateRankingProfile(int rank, DivisionRankingProfileData row) => new()
    {
        Rank = rank, Score = row.SCORE, MemberIdx = row.MEMBER_IDX, DisplayName = row.USER_NAME, ThumbnailUrl = row.THUMBNAIL_URL, Country = row.COUNTRY,
    };

    /// <summary>What the popup of the last week tells. It comes once.</summary>
    public Intent GetLeagueClosedPopupIntent()
    {
        var it = new Intent { { UILeagueClosedPopup.DIVISION_RANKING, prevRanking }, { UILeagueClosedPopup.DIVISION_REWARD, RewardList } };
        prevRanking = null;
        return it;
    }

    /// <summary>The group as it stands now.</summary>
    public void LoadRanking(Action<QuorinsResult> result) => DivisionLeagueService.LoadDivisionLeague((end, newRanking) =>
    {
        if (newRanking is { Count: > 0 })
            ranking = newRanking;
        result(end);
    });

    public void LoadLastWeekLeague() => DivisionLeagueService.LoadPrevReward((rewards, group, week) =>
        (RewardList, prevRanking, PrevWeekIdx) = (rewards, group, week));

    public void ShowTierChangePopup() =>
        UIPopupUtil.ShowPopup(UIBoxGradePopup.NAME, new() { { UIBoxGradePopup.CASE, tierDelta ?? 0 }, { UIPopupActivity.ON_OK, (OnClickAction)ResetTierDelta } });

    public void ResetTierDelta() => tierDelta = null;

    /// <summary>An empty ranking tells nothing.</summary>
    public void RefreshRankingList(DivisionRanking? newRanking)
    {
        if (newRanking is not { Count: > 0 })
            return;

        var before = ranking;
        ranking = newRanking;
        if (before is not { Count: > 0 } || before.Tier == newRanking.Tier)
            return;
        tierDelta = newRanking.Tier - before.Tier;
        DivisionChanged?.Invoke(before.Tier, newRanking.Tier);
    }

    public override void Init(Intent it)
    {
        RefreshRankingList(it.Get(DIVISION_RANKING));
        schedule = it.Get(DIVISION_SCHEDULE);
        isBlindMatchOn = it.Get(BLINDMATCH_ON);
        isTopDivisionBlindMatchOn = it.Get(TOP_DIVISION_BLINDMATCH_ON);
        if (ranking?.MyData != null)
            LoadLastWeekLeague();
    }

    public override void OnReset() => (ranking, prevRanking, tierDelta) = (null, null, null);
}
