using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Stats;

/// <summary>Changes how easily all three punches bring a boxer into trouble. The table holds hundredths.</summary>
public abstract class ResistValueBuff(BuffArgs args, GearOptionType[] options, SkillAbilityType value, float rate) : StatBuff(args)
{
    protected static readonly GearOptionType[] Shock =
        [GearOptionType.SHOCK_RESIST_JAB, GearOptionType.SHOCK_RESIST_HOOK, GearOptionType.SHOCK_RESIST_UPPER];

    protected static readonly GearOptionType[] WeavingStuck =
        [GearOptionType.WEAVINGSTUCK_RESIST_JAB, GearOptionType.WEAVINGSTUCK_RESIST_HOOK, GearOptionType.WEAVINGSTUCK_RESIST_UPPER];

    protected override void Enter()
    {
        foreach (var option in options)
            AddValue(option, GetAbilityValue(value) * rate);
    }
}

/// <summary>Shocks are rarer.</summary>
public sealed class ShockImmuneBuff(BuffArgs args) : ResistValueBuff(args, Shock, BUFFSUB_SHOCK_IMMUNE_VALUE, 0.01f);

/// <summary>Shocks are more likely.</summary>
public sealed class ShockResistDeBuff(BuffArgs args) : ResistValueBuff(args, Shock, BUFFSUB_SHOCK_RESIST_DOWN, -0.01f);

/// <summary>Punches catch the boxer in his dodges less often.</summary>
public sealed class WeavingBlockImmuneBuff(BuffArgs args) : ResistValueBuff(args, WeavingStuck, BUFFSUB_WEAVING_BLOCK_IMMUNE_VALUE, 0.01f);

/// <summary>Punches catch the boxer in his dodges more often.</summary>
public sealed class WeavingStuckResistDeBuff(BuffArgs args) : ResistValueBuff(args, WeavingStuck, BUFFSUB_WEAVINGSTUCK_RESIST_DOWN, -0.01f);
