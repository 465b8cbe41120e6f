using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Gauges;

/// <summary>Takes breath, at once, as long as it lasts, or both.</summary>
public sealed class StaminaDecreaseDebuff(BuffArgs args) : BaseBuff(args)
{
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!HasLeft && !Paused)
            _target.staminaSystem?.StaminaConsume(GetAbilityValue(BUFFSUB_STAMINA_DECREASE_PER_SEC_VALUE) * GameTime.deltaRoundTime, true);
    }

    protected override void Enter() => _target.staminaSystem?.StaminaConsume(GetAbilityValue(BUFFSUB_STAMINA_DECREASE_VALUE), true);
}
