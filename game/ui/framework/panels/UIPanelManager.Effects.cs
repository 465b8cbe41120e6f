namespace Game.UI.Framework.Panels;

/// <summary>Letters that fly over the round panel when the player does something well, or badly.</summary>
public enum eEffectName
{
    None = -1, ComboHit, CounterHit, CriticalHit, BlockBreak_PC, BlockBreak_NPC, FirstHit, Max,
}

public sealed partial class UIPanelManager
{
    /// <summary>The usual pool of effects over panels; all their templates lie in the folder.</summary>
    public const string PoolName = "RoundEffect", EffectFolder = "prefabs/ui/roundsystem";

    SceneObject? _lastCall;

    /// <summary>For the plain picture of a record: nothing flies through it, but the bell and the count are heard.</summary>
    public static bool HidesEffects { get; set; }

    /// <summary>Of several calls at once the last one counts: they share a place.</summary>
    /// <returns>What was shown; none without a template of that name, or in the plain picture of a record.</returns>
    public SceneObject? ShowEffect(eEffectName effect, string panelName)
    {
        if (_lastCall.OrNull() is { } last && Pools.Get(PoolName) is { } pool && pool.IsSpawned(last.transform))
            pool.Despawn(last.transform);
        return _lastCall = ShowEffect($"{effect}", panelName);
    }

    public SceneObject? ShowEffect(string templateName, string panelName = "", string poolName = PoolName)
    {
        BoxerRecords.Add(NewReplayEventType.ShowEffect, templateName, panelName, poolName);
        return Spawn(templateName, panelName, poolName);
    }

    /// <summary>For what the referee shows: rounds, counts, the end.</summary>
    public SceneObject? ShowRoundEffect(string templateName, string panelName) => Spawn(templateName, panelName, PoolName);

    SceneObject? Spawn(string templateName, string panelName, string poolName)
    {
        var pool = Pools.Get(poolName) ?? Pools.Create(poolName);
        if (!pool.templates.ContainsKey(templateName))
        {
            if (AssetLoader.Load<SceneObject>($"{EffectFolder}/{templateName}") is not { } template)
                return null;

            pool.AddTemplate(template.transform);
        }

        if (HidesEffects)
        {
            if (pool.templates[templateName].sceneObject.Get<RoundEffect>() is { callSound.Length: > 0 } call)
                Sounds.Play(call.callSound);
            return null;
        }

        return pool.Spawn(templateName, FindPanel(panelName)?.transform ?? root)?.sceneObject;
    }
}
