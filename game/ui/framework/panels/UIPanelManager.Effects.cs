namespace Game.UI.Framework;

/// <summary>Letters that fly over the round panel when the player does something well, or badly.</summary>
public enum eEffectName
{
    None = -1, ComboHit, CounterHit, CriticalHit, BlockBreak_PC, BlockBreak_NPC, FirstHit, Max,
}

public sealed partial class UIPanelManager
{
    /// <summary>The pool of all effects over panels; its templates lie in the folder.</summary>
    public const string PoolName = "RoundEffect", EffectFolder = "prefabs/ui/roundsystem";

    /// <returns>What was shown; none without a template of that name.</returns>
    public SceneObject? ShowEffect(eEffectName effect, string panelName) => ShowEffect($"{effect}", panelName);

    public SceneObject? ShowEffect(string templateName, string panelName = "") => Spawn(templateName, panelName);

    /// <summary>For what the referee shows: rounds, counts, the end.</summary>
    public SceneObject? ShowRoundEffect(string templateName, string panelName) => Spawn(templateName, panelName);

    SceneObject? Spawn(string templateName, string panelName)
    {
        var pool = Pools.Get(PoolName) ?? Pools.Create(PoolName);
        if (!pool.templates.ContainsKey(templateName))
        {
            if (AssetLoader.Load<SceneObject>($"{EffectFolder}/{templateName}") is not { } template)
                return null;

            pool.AddTemplate(template.transform);
        }

        return pool.Spawn(templateName, FindPanel(panelName)?.transform ?? root)?.sceneObject;
    }
}
