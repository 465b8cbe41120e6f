namespace Engine;

/// <summary>Shows some objects while the toggle beside it is on, and others while it is off.</summary>
public sealed class ToggledObjects : SceneComponent
{
    public List<SceneObject> shown = [], hidden = [];

    internal void Follow(bool isOn)
    {
        foreach (var one in shown)
            if (one != null)
                one.active = isOn;
        foreach (var one in hidden)
            if (one != null)
                one.active = !isOn;
    }
}
