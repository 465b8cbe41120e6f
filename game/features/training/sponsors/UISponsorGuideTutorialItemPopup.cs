namespace Game.Features.Training.Sponsors;

/// <summary>What the coach gives who meets the sponsors for the first time. The lesson goes on when it closes.</summary>
public sealed class UISponsorGuideTutorialItemPopup : UIPopupActivity
{
    public const string NAME = "SponsorGuideTutorialItemPopup";

    public static readonly IntentKey<IReadOnlyList<GameItemReward>> TUTORIAL_ITEM_LIST = new();
    public static readonly IntentKey<Action> TUTORIAL_NEXT_FLOW = new();

    Action? _tutorialFlowAction;

    public UIArcadeRewardContainer _grid = null!;

    public override void OnCreate(Intent it)
    {
        _tutorialFlowAction = it.Get(TUTORIAL_NEXT_FLOW);
        _grid.Set(it.Get(TUTORIAL_ITEM_LIST));
        _grid.Play();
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
