namespace Engine;

/// <summary>A switch between two groups of objects. A toggle on its node moves it, or whoever owns it.</summary>
public sealed class UIActivateObjects : SceneComponent
{
    public List<SceneObject> activeObjects = [], deactiveObjects = [];

    public void Set(bool state)
    {
        foreach (var one in activeObjects)
            one.OrNull()?.active = state;
        foreach (var one in deactiveObjects)
            one.OrNull()?.active = !state;
    }
}
