namespace Game.Features.Training.Sponsors;

/// <summary>What the coach gives who meets the sponsors for the first time. The lesson goes on when it closes.</summary>
public sealed class UISponsorGuideTutorialItemPopup : UIPopupActivity
{
    public const string NAME = "SponsorGuideTutorialItemPopup";

    const string COMMON_REWARD_ICON = "CommonRewardIcon_SponsorGuideTutorial";

    public static readonly IntentKey<IReadOnlyList<GameItemReward>> TUTORIAL_ITEM_LIST = new();
    public static readonly IntentKey<Action> TUTORIAL_NEXT_FLOW = new();

    Action? _tutorialFlowAction;

    public ChildLayout _grid = null!;

    public override void OnCreate(Intent it)
    {
        _tutorialFlowAction = it.Get(TUTORIAL_NEXT_FLOW);

        // Equal things are one icon with their number.
        foreach (var same in (it.Get(TUTORIAL_ITEM_LIST) ?? []).GroupBy(reward => reward.ID))
            _grid.transform.AttatchObject<UICommonRewardIcon_SponsorGuideTutorial>($"prefabs/ui/uiitems/{COMMON_REWARD_ICON}")?.SetRewardInfo(same.First(), same.Count());
        _grid.Reposition();
    }

    public override void OnCancel()
    {
        base.OnCancel();
        _tutorialFlowAction?.Invoke();
    }

    public override void OnClose()
    {
    }
}
