namespace Game.Features.Matches.Eventmodes;

/// <summary>Before a stage that the player has chosen: its rule, its task and gifts, and how the two differ.</summary>
public sealed class UIEventModeWaitModeTyapeAPanel : MatchPreview
{
    public UILabel stageName = null!, rule = null!, task = null!;
    public OpponentCompare compare = null!;
    public UIEventModeGift[] _rewardList = [];

    public override void Init()
    {
        base.Init();
        if (EventModeManager.instance is not { SELECTED_VIEWMODEL: { } mode, SELECTED_STAGEGROUP: { } stage })
            return;

        stageName.SetTextWithId(stage.NameKey);
        rule.text = StringTable.Instance.GetItem(stage.RuleKey);
        task.text = mode.TaskOf(stage)?.Description ?? "";
        compare.Init();
        UIEventModeGift.ShowAll(_rewardList, mode, stage, static _ => { });
    }
}
