namespace Game.UI.Widgets.Buttons;

/// <summary>A button that is a picture. Disabled it looks and sounds otherwise, and a click does something else: mostly it says why.</summary>
public sealed class ZRImageButton : SceneComponent
{
    bool _isEnabled = true;

    /// <summary>Shows the state.</summary>
    public UISprite target = null!;

    public string normalSprite = "", pressedSprite = "", disabledSprite = "", disablePressedSprite = "";
    public string _enableClickSoundName = "", _disableClickSoundName = "";

    /// <summary>Its tweens play when somebody clicks in vain.</summary>
    public SceneObject? _disableAnimation;

    public EventList onEnable = new(), onDisable = new();

    [Runtime]
    public bool isEnabled
    {
        get => _isEnabled;
        set
        {
            _isEnabled = value;
            UpdateImage();
            UpdateSound();
        }
    }

    protected override void Enabled() => isEnabled = _isEnabled;

    void OnPress(bool isPressed)
    {
        if (isPressed)
            target.SetSprite(_isEnabled ? pressedSprite : disablePressedSprite);
        else
            UpdateImage();
    }

    void OnClick()
    {
        if (_isEnabled)
            onEnable.Run();
        else
        {
            onDisable.Run();
            ShowDisableAnimation();
        }
    }

    void UpdateImage() => target.SetSprite(_isEnabled ? normalSprite : disabledSprite);

    void UpdateSound() => sceneObject.Get<UIPlaySoundToolkit>()?.audioName = _isEnabled ? _enableClickSoundName : _disableClickSoundName;

    void ShowDisableAnimation()
    {
        if (_disableAnimation != null)
            Tweens.RestartAll(_disableAnimation);
    }
}
