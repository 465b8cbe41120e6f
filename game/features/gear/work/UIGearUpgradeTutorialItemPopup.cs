namespace Game.Features.Gear.Work;

/// <summary>What the coach gives who shall let gear grow for the first time. The lesson goes on when it closes.</summary>
public class UIGearUpgradeTutorialItemPopup : UIPopupActivity
{
    public const string NAME = "GearUpgradeTutorialItemPopup";

    public static readonly IntentKey<IReadOnlyList<GameItemReward>> TUTORIAL_ITEM_LIST = new();
    public static readonly IntentKey<Action> TUTORIAL_FLOW_01 = new();

    Action? _tutorialFlowAction;

    public ChildLayout _grid = null!;

    protected virtual string COMMON_REWARD_ICON => "CommonRewardIcon_GearUpgradeTutorial";

    public override void OnCreate(Intent it)
    {
        _tutorialFlowAction = it.Get(TUTORIAL_FLOW_01);

        // Equal things are one icon with their number.
        foreach (var same in (it.Get(TUTORIAL_ITEM_LIST) ?? []).GroupBy(reward => reward.ID))
            _grid.transform.AttatchObject<UICommonRewardIcon_GearUpgradeTutorial>($"prefabs/ui/uiitems/{COMMON_REWARD_ICON}")?.SetRewardInfo(same.First(), same.Count());
        _grid.Reposition();
    }

    public override void OnCancel()
    {
        base.OnCancel();
        _tutorialFlowAction?.Invoke();
    }
}
