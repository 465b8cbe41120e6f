namespace Game.Core;

/// <summary>Puts templates into the scene by their paths.</summary>
public static class ScenelingUtils
{
    /// <summary>A copy below a parent, or at the top without one; none when there is no such template.</summary>
    public static SceneObject? AttatchObject(this Transform? parent, string templateName) => ResourceManager.LoadPrefab(templateName)?.Copy(parent);

    /// <summary>The first part of that kind in the copy.</summary>
    public static T? AttatchObject<T>(this Transform? parent, string templateName) where T : class =>
        parent.AttatchObject(templateName)?.GetBelow<T>(hiddenToo: true);
}
