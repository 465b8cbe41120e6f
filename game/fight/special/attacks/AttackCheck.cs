namespace Game.Fight.Special;

/// <summary>A punch whose clip or scene does not exist would be thrown unseen.</summary>
public sealed class AttackCheck : IContentCheck
{
    public IEnumerable<string> Faults()
    {
        if (AssetLoader.Load<SceneObject>("Attacks")?.Get<AttackAttributeTable>() is not { } attacks)
            return ["There is no template 'Attacks'"];

        return attacks._table.SelectMany(Needs).Where(need => !need.Exists).Select(need => need.Fault);
    }

    static IEnumerable<(bool Exists, string Fault)> Needs(AttackAttribute attack)
    {
        foreach (var clip in new[] { attack.animName, attack.hitAnimName, attack.downAnimName })
            yield return (AssetLoader.Load<Clip>($"animation/boxer/{clip}") != null, $"Attacks: {attack.ID} wants the clip '{clip}', which does not exist");

        foreach (var scene in new[] { attack.sequencePC, attack.sequenceNPC }.SelectMany(Scenes).Distinct())
            yield return (ResourceManager.LoadSequenceAssetBundle<SceneObject>(scene) != null, $"Attacks: {attack.ID} wants the sequence '{scene}', which does not exist");
    }

    static IEnumerable<string> Scenes(AttackSequeceData? data) =>
        new[] { data?.hit, data?.counter, data?.critical, data?.down }.OfType<string[]>().SelectMany(names => names);
}
