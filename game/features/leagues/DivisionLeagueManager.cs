namespace Game.Features.Leagues;

/// <summary>The league of this week.</summary>
public sealed class DivisionLeagueManager : MonoSingleton<DivisionLeagueManager>
{
    /// <summary>So many tiers up or down that the player does not know of yet.</summary>
    int? tierDelta;

    public DivisionRanking? ranking { get; private set; }

    public LeagueSchedule? schedule { get; private set; }

    public bool isBlindMatchOn { get; private set; }

    public bool isTopDivisionBlindMatchOn { get; private set; }

    /// <summary>The reward of the last week waits.</summary>
    public bool IsPossiblePrevAward { get; private set; }

    /// <summary>The player rose or fell, and does not know it yet.</summary>
    public bool NotifyTierChange => tierDelta is not (null or 0);

    /// <summary>The tier before and now.</summary>
    public event Action<int, int>? DivisionChanged;

    public static ZRRankingProfile TranslateRankingProfile(int rank, DivisionRankingProfileData row) => new()
    {
        Rank = rank, Score = row.SCORE, MemberIdx = row.MEMBER_IDX, DisplayName = row.USER_NAME, ThumbnailUrl = row.THUMBNAIL_URL, Country = row.COUNTRY,
    };

    public Intent GetLeagueClosedPopupIntent() => new();

    public void ShowTierChangePopup() =>
        UIPopupUtil.ShowPopup(UIBoxGradePopup.NAME, new() { ["CASE"] = tierDelta ?? 0, ["ON_OK"] = (OnClickAction)ResetTierDelta });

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
        RefreshRankingList(it.GetValue<DivisionRanking>("DIVISION_RANKING"));
        schedule = it.GetValue<LeagueSchedule>("DIVISION_SCHEDULE");
        isBlindMatchOn = it.GetValue<bool>("BLINDMATCH_ON");
        isTopDivisionBlindMatchOn = it.GetValue<bool>("TOP_DIVISION_BLINDMATCH_ON");
    }

    public override void OnReset() => (ranking, tierDelta) = (null, null);
}
