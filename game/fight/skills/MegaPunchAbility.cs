namespace Game.Fight.Skills;

/// <summary>The mega punch is ready at once, and hits harder.</summary>
public sealed class MegaPunchAbility(Character boxer, VipOption option) : BaseAbility(boxer, option)
{
    public override void Execute()
    {
        base.Execute();

        // Full, also for whoever learned to let his rages come later.
        Boxer.ProcForceGauge(1);
    }

    public override float CalcAbilityValue() => option.megapunch > 0 ? option.megapunch * 0.01f : 1;
}
