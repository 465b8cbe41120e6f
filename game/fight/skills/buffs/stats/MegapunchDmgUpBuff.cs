using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Stats;

/// <summary>A stronger mega punch.</summary>
public sealed class MegapunchDmgUpBuff(BuffArgs args) : StatBuff(args)
{
    protected override void Enter() => AddValue(GearOptionType.MEGAPUNCH_DMG_INCREASE_ADD, GetAbilityValue(BUFFSUB_MEGADMG));
}
