namespace Game.Fight.Special.Attacks;

/// <summary>A punch whose clip or scene does not exist would be thrown unseen.</summary>
public sealed class AttackCheck : IContentCheck
{
    public IEnumerable<string> Faults()
    {
        if (AssetLoader.Load<SceneObject>("Attacks")?.Get<AttackAttributeTable>() is not { } attacks)
            return ["There is no template 'Attacks'"];

        return attacks._table.SelectMany(Needs).Concat((attacks._megaPunchTable ?? []).SelectMany(mega => Needs(mega, attacks)))
            .Where(need => !need.Exists).Select(need => need.Fault);
    }

    static IEnumerable<(bool Exists, string Fault)> Needs(MegaPunchAttribute mega, AttackAttributeTable attacks)
    {
        foreach (var (type, name) in (mega._ProductionInfos ?? []).Concat(mega._SimplificationProductionInfos ?? []).Select(step => (step.type, step.productionName)))
        {
            var exists = type switch
            {
                MegaPunchProductionType.Sequence or MegaPunchProductionType.SkippableSequence => HasScene(name),
                MegaPunchProductionType.RandomSequence => HasScene(name + "_L") && HasScene(name + "_R"),
                MegaPunchProductionType.Action or MegaPunchProductionType.ForceHitAction or MegaPunchProductionType.CounterAction
                    or MegaPunchProductionType.CounterActionExceptMegapunch => HasAttack(name),
                MegaPunchProductionType.RandomAction => HasAttack(name + "_L") && HasAttack(name + "_R"),
                MegaPunchProductionType.Effect or MegaPunchProductionType.EffectDecisionOpponentMegapunch => AssetLoader.Load<SceneObject>($"prefabs/effects/{name}") != null,
                _ => true,
            };
            yield return (exists, $"Attacks: the mega punch {mega.ID} wants '{name}' for its step {type}, which does not exist");
        }

        // The short form is read at the places of the long one.
        if (mega._SimplificationProductionInfos is { Length: > 0 } simple)
            yield return (simple.Length == mega._ProductionInfos?.Length, $"Attacks: the short form of {mega.ID} needs as many steps as the long one");

        bool HasAttack(string id) => Array.Exists(attacks._table, attack => attack.ID == id);
    }

    static IEnumerable<(bool Exists, string Fault)> Needs(AttackAttribute attack)
    {
        foreach (var clip in new[] { attack.animName, attack.hitAnimName, attack.downAnimName })
            yield return (AssetLoader.Load<Clip>($"animation/boxer/{clip}") != null, $"Attacks: {attack.ID} wants the clip '{clip}', which does not exist");

        foreach (var scene in new[] { attack.sequencePC, attack.sequenceNPC }.SelectMany(Scenes).Distinct())
            yield return (HasScene(scene), $"Attacks: {attack.ID} wants the sequence '{scene}', which does not exist");
    }

    static bool HasScene(string name) => ResourceManager.LoadSequenceAssetBundle<SceneObject>(name) != null;

    static IEnumerable<string> Scenes(AttackSequeceData? data) =>
        new[] { data?.hit, data?.counter, data?.critical, data?.down }.OfType<string[]>().SelectMany(names => names);
}
