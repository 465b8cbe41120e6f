namespace Game.Features.Boxes;

/// <summary>The boxes of the lobby: four that need time, and the one that wins fill.</summary>
public sealed class TimeBox : SceneComponent
{
    public UITimeBoxItem[] timeBoxSlots = [];
    public UIWinningReward? winningReward;

    /// <summary>The tier of the player's points in the league.</summary>
    public static TierData? GetTierData() =>
        TierTable.Instance.GetBoxData((int)(DivisionLeagueManager.available ? DivisionLeagueManager.instance.curRanking?.MyData?.SCORE ?? 0 : 0), 0);

    public static BoxData? GetWinningBoxData() =>
        BoxTable.Instance.GetBoxData(TimeBoxManager.WINNING_BOX_INDEX is > 0 and var known ? known : GetTierData()?.WPBoxID ?? 0);

    /// <summary>The slots look by themselves.</summary>
    void UpdateTimeBoxInfo() => winningReward?.Refresh(TimeBoxService.timeBoxData);

    protected override void Enabled()
    {
        TimeBoxService.TimeBoxChanged += UpdateTimeBoxInfo;
        if (GameService.isLogin)
            TimeBoxService.UpdateBoxesState();
    }

    protected override void Disabled() => TimeBoxService.TimeBoxChanged -= UpdateTimeBoxInfo;
}
