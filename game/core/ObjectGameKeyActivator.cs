namespace Game.Core;

/// <summary>The keys that the game itself turns.</summary>
public sealed class ObjectGameKeyActivator : ObjectKeyActivator
{
    public enum eKey
    {
        SHOW_OMEGA_FUSION = 0, SHOW_SEASON_SET,
    }

    public static void SetActiveKey(eKey key) => SetActiveKey($"{key}");

    public static void SetDeactiveKey(eKey key) => SetDeactiveKey($"{key}");
}
