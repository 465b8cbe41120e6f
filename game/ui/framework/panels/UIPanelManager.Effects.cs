namespace Game.UI.Framework;

/// <summary>Letters that fly over the round panel when the player does something well, or badly.</summary>
public enum eEffectName
{
    None = -1, ComboHit, CounterHit, CriticalHit, BlockBreak_PC, BlockBreak_NPC, FirstHit, Max,
}

public sealed partial class UIPanelManager
{
    /// <summary>The usual pool of effects over panels; all their templates lie in the folder.</summary>
    public const string PoolName = "RoundEffect", EffectFolder = "prefabs/ui/roundsystem";

    /// <returns>What was shown; none without a template of that name.</returns>
    public SceneObject? ShowEffect(eEffectName effect, string panelName) => ShowEffect($"{effect}", panelName);

    public SceneObject? ShowEffect(string templateName, string panelName = "", string poolName = PoolName) => Spawn(templateName, panelName, poolName);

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

        return pool.Spawn(templateName, FindPanel(panelName)?.transform ?? root)?.sceneObject;
    }
}
