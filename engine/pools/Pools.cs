namespace Engine;

/// <summary>All pools by name.</summary>
public static class Pools
{
    public static SpawnPool? Get(string name) => Keeper.all.Find(p => !p.isGone && p.poolName == name);
    public static bool Has(string name) => Get(name) != null;

    /// <summary>An empty pool on an object of its own; the one that exists already, if there is one.</summary>
    public static SpawnPool Create(string name)
    {
        if (Get(name) is { } known)
            return known;
        var pool = new SceneObject(name) { active = false }.Add<SpawnPool>();
        pool.poolName = name;
        pool.sceneObject.active = true;
        return pool;
    }

    /// <summary>With its instances, wherever they are.</summary>
    public static void Destroy(string name) => Get(name)?.sceneObject.Destroy();

    internal static PoolKeeper Keeper => GameLoop.Part<PoolKeeper>();
}

/// <summary>Returns what lived long enough, and lets go what nobody needs.</summary>
sealed class PoolKeeper : FramePart
{
    // Walked by number, since instances may make new pools when they hear that they return.
    public readonly List<SpawnPool> all = [];

    public override FrameStep step => FrameStep.Particles;

    public override void Run()
    {
        for (var i = 0; i < all.Count; i++)
            all[i].Tidy();
    }

    /// <summary>Saves the instances below an object that is about to be destroyed.</summary>
    public void ReturnBelow(Transform dying)
    {
        for (var i = 0; i < all.Count; i++)
            all[i].ReturnBelow(dying);
    }
}
