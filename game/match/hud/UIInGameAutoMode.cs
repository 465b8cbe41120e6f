namespace Game.Match.Hud;

/// <summary>Lets the computer fight for the player.</summary>
public sealed class UIInGameAutoMode : SceneComponent
{
    public UICustomButton stateButton = null!;
    public SceneObject activeAnim = null!, inactiveIcon = null!, onStateIcon = null!;

    [Runtime] public bool show { get => sceneObject.active; set => sceneObject.active = value; }

    public void Refresh()
    {
        var (isOn, isAllowed) = (GameManager.autoMode, GameManager.CanAutoMode());
        activeAnim.active = isOn && isAllowed;
        inactiveIcon.active = !isOn && isAllowed;
        onStateIcon.active = !isAllowed;
    }

    public void OnAutoModeClick()
    {
        InputManager.OnButtonPressed();
        GameManager.ToggleAutoMode();
        Refresh();
    }

    protected override void Enabled() => Refresh();
}
