using Settings = Game.Core.Options;

namespace Game.Features.Lobby.Options;

/// <summary>What a match shows.</summary>
public sealed class UIKorvaneInGameOptionTab : UITabActivity
{
    bool _isInitialized;

    public UIToggle _lowStaminaToggle = null!, _megaPunchSkipToggle = null!, _touchFeedBack = null!, _systemIndicator = null!;

    public override void OnEnterPanel()
    {
        _isInitialized = false;
        (_lowStaminaToggle.value, _megaPunchSkipToggle.value) = (Settings.LowStamina, Settings.MegaPunchSkip);
        (_touchFeedBack.value, _systemIndicator.value) = (Settings.TouchFeedBack, Settings.SystemIndicator);
        StartRoutine(BeginToListen());
    }

    public override void OnLeavePanel()
    {
    }

    public override void OnClose()
    {
    }

    public void OnLowStaminaToggle() => Keep(() => Settings.LowStamina = _lowStaminaToggle.value);

    public void OnMegaPunchSkipToggle() => Keep(() => Settings.MegaPunchSkip = _megaPunchSkipToggle.value);

    public void OnTouchFeedBackToggle() => Keep(() => Settings.TouchFeedBack = _touchFeedBack.value);

    /// <summary>Marks behind the options come and go at once.</summary>
    public void OnSystemIndicatorToggle() => Keep(() =>
    {
        Settings.SystemIndicator = _systemIndicator.value;
        UIIndicatorBtn.RefreshAll();
    });

    void Keep(Action change)
    {
        if (_isInitialized)
            change();
    }

    IEnumerator BeginToListen()
    {
        yield return WaitFor.FixedStep;
        _isInitialized = true;
    }
}
