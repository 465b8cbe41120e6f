namespace Game.Fight.Boxer;

/// <summary>Hard hits on a tired boxer leave marks on his face.</summary>
public sealed class FaceScar(Character boxer) : CharacterComponent(boxer)
{
    const float Full = 100;

    /// <summary>0 to 100.</summary>
    public float weight { get; private set; }

    public void Scar() => Apply(Math.Min(weight + Constants.instance._scar_blendShape_rate, Full));

    public void MakeFullScar() => Apply(Full);

    public void Apply(float value)
    {
        weight = value;
        target.ShowScars(weight / Full);
        BoxerRecords.Add(NewReplayEventType.ApplyFaceScar, target, weight);
    }

    public override void OnAttackResult(AttackResult result)
    {
        var constants = Constants.instance;
        if (result.target == target && result.isAnyHitWithDamage && target.normalizeHP < constants._scar_hp_rate
            && result.damageHP >= constants._scar_damage_rate * target.maxHP)
            Scar();
    }

    public override void OnPartsChanged() => target.ShowScars(weight / Full);

    public override void Reset()
    {
        if (weight > 0)
            Apply(0);
    }
}
