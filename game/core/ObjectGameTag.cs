namespace Game.Core;

/// <summary>The keys that the game itself looks for.</summary>
public sealed class ObjectGameTag : ObjectTag
{
    public enum eKey
    {
        SEASON_OBJECT_POSITION = 0,
    }

    public static SceneObject? GetTag(eKey key) => GetTag($"{key}");
}
