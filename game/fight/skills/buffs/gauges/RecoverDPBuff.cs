using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Gauges;

/// <summary>Brings back defence points while a round runs. No time ends it, only a round's end or a knock-down.</summary>
public sealed class RecoverDPBuff(BuffArgs args) : BaseBuff(args)
{
    public override void OnUpdate()
    {
        if (!Paused && !GameManager.paused && GameManager.rounding)
            _target.curDP += GetAbilityValue(BUFFSUB_RECOVER_DP_PER_SEC) * GameTime.deltaRoundTime;
    }
}
