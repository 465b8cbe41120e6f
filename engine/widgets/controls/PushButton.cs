namespace Engine;

public enum ButtonState { Normal, Hover, Pressed, Disabled }

/// <summary>Something to press: it changes colour and picture under the finger and runs its events at a click.</summary>
public class PushButton : SceneComponent
{
    /// <summary>The button whose events run now.</summary>
    public static PushButton? current { get; protected set; }

    public EventList onClick = new();
    public Color defaultColor = Color.white, hover = Color.white, pressed = Color.white, disabledColor = Color.white;

    /// <summary>Pictures for the states; an empty name keeps the normal one.</summary>
    public string normalSprite = "", hoverSprite = "", pressedSprite = "", disabledSprite = "";

    /// <summary>The widget that shows the states; null: the one on this node.</summary>
    public SceneObject? tweenTarget;

    /// <summary>Seconds of a change of colour.</summary>
    public float duration = 0.2f;

    /// <summary>A disabled button still gets its touches and calls: it decides itself what they do.</summary>
    [Runtime] public virtual bool isEnabled { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public ButtonState state => throw new NotImplementedException();

    public void SetState(ButtonState state, bool instant) => throw new NotImplementedException();

    /// <summary>Once, before the first change of state.</summary>
    protected virtual void OnInit() => throw new NotImplementedException();
    protected virtual void OnPress(bool isPressed) => throw new NotImplementedException();
    protected virtual void OnClick() => throw new NotImplementedException();
}
