namespace Engine;

public static class TransformExtensions
{
    /// <summary>The node itself or the first one below it of that name; a child goes before what lies deeper. A path, such as "Frame/title", is looked for below.</summary>
    public static Transform? FindRecursively(this Transform tm, string name)
    {
        if (tm.sceneObject.name == name)
            return tm;
        if (tm.Find(name) is { } near)
            return near;
        for (var i = 0; i < tm.childCount; i++)
            if (tm[i].FindRecursively(name) is { } found)
                return found;
        return null;
    }
}
