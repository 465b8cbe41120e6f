namespace Game.Fight.Skills.Buffs.Control;

/// <summary>The boxer may clinch, once.</summary>
public sealed class EnableClinchBuff(BuffArgs args) : LongestStays(args)
{
    protected override void Enter()
    {
        base.Enter();
        _target.clinchSystem?.SetEnable(true);
    }

    protected override void Left() => _target.clinchSystem?.CheckOffers();
}
