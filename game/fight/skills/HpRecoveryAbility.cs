/*
 * Executing it gives the boxer health, in an amount that CalcAddHealth works out from the option's
 * hpRecovery.
 */
namespace Game.Fight.Skills;

/// <summary>Health comes back.</summary>
public sealed class HpRecoveryAbility(Character boxer, VipOption option) : BaseAbility(boxer, option)
{
    /// <summary>It is back at once.</summary>
    protected override float ShownSeconds => 2;

    /// <summary>
    /// Only the whole part of hpRecovery counts.
    /// </summary>
    public override void Execute()
    {
        base.Execute();
        var health = GameLogicFunc.CalcAddHealth(Boxer, (int)option.hpRecovery);
        Boxer.ProcRecovery(health, health);
    }
}
