namespace Game.Features.Guides.Steps;

/// <summary>Tells somebody, by the name of his method, that its object was touched.</summary>
public sealed class CheckButtonClick : SceneComponent
{
    public enum Trigger { OnClick, OnMouseOver, OnMouseOut, OnPress, OnRelease, OnDoubleClick }

    /// <summary>Without one its own object is told.</summary>
    public SceneObject? target;
    public string functionName = "";
    public Trigger trigger;

    void OnClick() => Send(Trigger.OnClick);

    void OnDoubleClick() => Send(Trigger.OnDoubleClick);

    void OnPress(bool isPressed) => Send(isPressed ? Trigger.OnPress : Trigger.OnRelease);

    void OnHover(bool isOver) => Send(isOver ? Trigger.OnMouseOver : Trigger.OnMouseOut);

    void Send(Trigger what)
    {
        if (enabled && what == trigger && functionName.Length > 0)
            (target.OrNull() ?? sceneObject).Send(functionName, sceneObject);
    }
}
