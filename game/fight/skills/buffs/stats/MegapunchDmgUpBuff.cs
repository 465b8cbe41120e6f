using static Rules.Fight.SkillAbilityType;

namespace Game.Fight.Skills;

/// <summary>A stronger mega punch.</summary>
public sealed class MegapunchDmgUpBuff(BuffArgs args) : StatBuff(args)
{
    protected override void Enter() => AddValue(GearOptionType.MEGAPUNCH_DMG_INCREASE_ADD, GetAbilityValue(BUFFSUB_MEGADMG));
}
