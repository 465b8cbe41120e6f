namespace Game.Features.Leagues.Tiers;

/// <summary>All places for boxes are taken, so a win would bring none: does the player still want to fight?</summary>
public sealed class UILeagueRewardFullPopup : UIPopupActivity
{
    public static readonly IntentKey<OnClickAction> ON_ONE = new();
    public static readonly IntentKey<OnClickAction> ON_TWO = new();

    OnClickAction? _onAnotherTask, _onContinue;

    public override void OnCreate(Intent it) =>
        (_onAnotherTask, _onContinue) = (it.Get(ON_ONE), it.Get(ON_TWO));

    public override void OnClose()
    {
    }

    public void OnAnotherTask() => Choose(_onAnotherTask);

    public void OnContinue() => Choose(_onContinue);

    /// <summary>It closes first: what the choice opens stays.</summary>
    void Choose(OnClickAction? choice)
    {
        OnCancel();
        choice?.Invoke();
    }
}
