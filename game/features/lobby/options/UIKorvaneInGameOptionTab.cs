using Settings = Game.Core.Options;

namespace Game.Features.Lobby.Options;

/// <summary>What a match shows, and the keys for it.</summary>
public sealed class UIKorvaneInGameOptionTab : UIOptionTab
{
    public UIToggle _vibrationToggle = null!, _lowStaminaToggle = null!, _megaPunchSkipToggle = null!, _touchFeedBack = null!, _systemIndicator = null!, _keyHints = null!;
    public SceneObject _vibrationObj = null!;

    public override void OnEnterPanel() => Fill(() =>
    {
        _vibrationObj.active = Device.canVibrate;
        (_vibrationToggle.value, _lowStaminaToggle.value, _megaPunchSkipToggle.value) = (Settings.vibration, Settings.LowStamina, Settings.MegaPunchSkip);
        (_touchFeedBack.value, _systemIndicator.value, _keyHints.value) = (Settings.TouchFeedBack, Settings.SystemIndicator, Settings.KeyHints);
    });

    public void OnVibrationToggle() => Keep(() => Settings.vibration = _vibrationToggle.value);

    public void OnLowStaminaToggle() => Keep(() => Settings.LowStamina = _lowStaminaToggle.value);

    public void OnMegaPunchSkipToggle() => Keep(() => Settings.MegaPunchSkip = _megaPunchSkipToggle.value);

    public void OnTouchFeedBackToggle() => Keep(() => Settings.TouchFeedBack = _touchFeedBack.value);

    /// <summary>Marks behind the options come and go at once.</summary>
    public void OnSystemIndicatorToggle() => Keep(() =>
    {
        Settings.SystemIndicator = _systemIndicator.value;
        UIIndicatorBtn.RefreshAll();
    });

    /// <summary>A match may wait behind the options.</summary>
    public void OnKeyHintsToggle() => Keep(() =>
    {
        Settings.KeyHints = _keyHints.value;
        KeyHint.RefreshAll();
    });

    void Keep(Action change)
    {
        if (isInitialized)
            change();
    }
}
