namespace Velmora.UI;

/// <summary>Sets and takes a check mark, and tells a method by name.</summary>
public sealed class UICheckBoxButton : SceneComponent
{
    /// <summary>What changes it.</summary>
    public enum Trigger { OnClick, OnMouseOver, OnMouseOut, OnPress, OnRelease, OnDoubleClick }

    /// <summary>Hears of it; its own node when there is none.</summary>
    public SceneObject? target;
    public SceneObject? checkObject;
    public string functionName = "";
    public Trigger trigger;

    [Runtime] public bool IsChecked { get => checkObject is { isGone: false, active: true }; set => checkObject?.active = value; }

    void OnClick() => React(Trigger.OnClick);

    void OnDoubleClick() => React(Trigger.OnDoubleClick);

    void OnPress(bool pressed) => React(pressed ? Trigger.OnPress : Trigger.OnRelease);

    void OnHover(bool isOver) => React(isOver ? Trigger.OnMouseOver : Trigger.OnMouseOut);

    void React(Trigger happened)
    {
        if (!enabled || happened != trigger || functionName.Length == 0)
            return;
        IsChecked = !IsChecked;
        (target.OrNull() ?? sceneObject).Send(functionName, sceneObject);
    }
}
