namespace Game.Features.Leagues;

/// <summary>The league of this week.</summary>
public sealed class DivisionLeagueManager : MonoSingleton<DivisionLeagueManager>
{
    public DivisionRanking? ranking { get; private set; }

    public LeagueSchedule? schedule { get; private set; }

    public bool isBlindMatchOn { get; private set; }

    public bool isTopDivisionBlindMatchOn { get; private set; }

    /// <summary>The reward of the last week waits.</summary>
    public bool IsPossiblePrevAward { get; private set; }

    /// <summary>The player rose or fell, and does not know it yet.</summary>
    public bool NotifyTierChange { get; private set; }

    public Intent GetLeagueClosedPopupIntent() => new();

    public void ShowTierChangePopup()
    {
        NotifyTierChange = false;
        UIPopupUtil.ShowPopup("TierChangePopup");
    }

    public override void Init(Intent it)
    {
        ranking = it.GetValue<DivisionRanking>("DIVISION_RANKING");
        schedule = it.GetValue<LeagueSchedule>("DIVISION_SCHEDULE");
        isBlindMatchOn = it.GetValue<bool>("BLINDMATCH_ON");
        isTopDivisionBlindMatchOn = it.GetValue<bool>("TOP_DIVISION_BLINDMATCH_ON");
    }

    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
