namespace Game.Features.Leagues;

/// <summary>Before a match for star points against somebody who is known already: how strong he is, and what beating him brings.</summary>
public abstract class StarPointPreview : MatchPreview
{
    public UILabel story = null!;
    public RewardInfo _rewardInfo = null!;
    public OpponentCompare _opponentCompare = null!;

    /// <summary>A win brings no box, for want of room.</summary>
    public SceneObject boxFullMark = null!;

    /// <summary>A revenge that is lost costs no star points, but one that is won brings them.</summary>
    protected override ResultParts AtStake => base.AtStake | ResultParts.StarPoints;

    public override void Init()
    {
        base.Init();
        if (GameManager.searchedPlayerData is not { } opponent)
            return;

        story.text = Story(opponent);
        _rewardInfo.SetRankTextId(StarPointRules.Event != null ? "Scene_RevengeMatchReady_StarPoints_Event" : "Scene_RevengeMatchReady_StarPoints");
        _rewardInfo.Set(opponent.AcquirableLeaderScore, box: TimeBoxService.BoxOfWin);
        boxFullMark.active = !TimeBoxService.IsExistEmptySlot();
        _opponentCompare.Init();
    }

    /// <summary>Who stands where this week, without leaving the room.</summary>
    public void OnGroupClick() => UIPopupShortcut.ShowRankInfoPopup(0);

    /// <summary>What each tier brings.</summary>
    public void OnTiersClick() => UIPopupUtil.ShowPopup("RewardScrollPopup");

    protected abstract string Story(BasePlayerData opponent);
}
