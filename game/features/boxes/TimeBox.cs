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

    /// <summary>Asks how the boxes stand.</summary>
    public void Enter() => TimeBoxService.RequestTimeBoxInfo((result, boxes) =>
    {
        if (isGone)
            return;
        if (result.isSuccess)
            RefreshTimeBox(boxes);
    });

    /// <summary>Told by name when something else changed them.</summary>
    public void UpdateTimeBoxInfo() => RefreshTimeBox(TimeBoxService.timeBoxData);

    public void RefreshTimeBox(PlayerTimeBox? timeBox)
    {
        if (timeBox != null)
            winningReward?.Refresh(timeBox);
    }

    public void OnClickRewardInfo() => UIPopupUtil.ShowPopup("RewardScrollPopup");

    protected override void Enabled()
    {
        if (GameService.isLogin)
            Enter();
    }
}
