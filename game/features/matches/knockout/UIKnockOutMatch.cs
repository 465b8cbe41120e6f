namespace Game.Features.Matches.Knockout;

/// <summary>The way into the knock-out: how long this week still runs, or that everybody rests today.</summary>
public sealed class UIKnockOutMatch : SceneComponent
{
    /// <summary>Says why nobody fights today.</summary>
    public const string Rests = "Toast_Knockout_Rests";

    public UICustomButton _buttonKnockOut = null!;
    public UILabel _labelHelperSubText = null!;
    public UIRemainTime _remainTimeKnockOut = null!;

    /// <summary>Not at once: the gate writes its own line first.</summary>
    protected override void Enabled() => CallEvery(nameof(UpdateButtonState), 0, 5);

    protected override void Disabled() => CancelCalls(nameof(UpdateButtonState));

    void UpdateButtonState()
    {
        var isOpen = ContentsUnlock.IsUnlock(NotificationManager.KnockOut.KEYKNOCKOUT);
        var rests = isOpen && KnockOutGameTable.IsRestDay(CommonUtil.UTCNow);
        _remainTimeKnockOut.sceneObject.active = isOpen && !rests;
        _remainTimeKnockOut.Set(Constants.NextWeekDateTime);
        _labelHelperSubText.SetTextWithId(rests ? "SubMatch_Knockout_Rests" : "SubMatch_Knockout_Hint");
        if (rests)
        {
            _buttonKnockOut.isEnabled = false;
            _buttonKnockOut.SetDisableToastText("");
            _buttonKnockOut.SetDisableToastStringID(Rests);
        }
        else if (isOpen && !_buttonKnockOut.isEnabled)
        {
            // The day of rest has ended while the player stood here.
            _buttonKnockOut.sceneObject.Get<UIContentsUnlock>()?.Refresh();
        }
    }
}
