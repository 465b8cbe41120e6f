namespace Game.App.Startup;

/// <summary>A way to log in: the account of a platform that the player may link, or did.</summary>
public sealed class UIPlatformItem : SceneComponent
{
    [Bound] PlatformType _PlatformType = PlatformType.Invalid;
    [Bound] SceneObject? _LoginState = null, _LogoutState = null;

    public PushButton? loginButton;

    public PlatformType platformType => _PlatformType;

    [Runtime] public bool show { get => sceneObject.active; set => sceneObject.active = value; }

    public void Refresh() => SetState(GameService.IsLinked(_PlatformType));

    public void SetState(bool login)
    {
        _LoginState?.active = login;
        _LogoutState?.active = !login;
        var isAvailable = CustomSocial.IsAvailable(_PlatformType);
        loginButton?.isEnabled = isAvailable;
        if (_LogoutState?.Get<PushButton>() is { } button)
            button.isEnabled = isAvailable;
    }

    protected override void Created() => show = CustomSocial.IsSupported(_PlatformType);

    protected override void Started() => Refresh();

    protected override void FocusChanged(bool focus)
    {
        if (focus)
            CallLater(nameof(Refresh), 0);
    }
}
