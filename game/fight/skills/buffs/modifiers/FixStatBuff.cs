using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Modifiers;

/// <summary>Sets levels of stats, whatever the boxer has trained.</summary>
public sealed class FixStatBuff(BuffArgs args) : BaseBuff(args)
{
    /// <summary>The first number given for the stat; -1 for a stat that it leaves alone.</summary>
    public int GetFixLevel(StatType stat)
    {
        foreach (var (fixedStat, level) in GetInts(BUFFSUB_STAT_TYPE).Zip(GetInts(BUFFSUB_LEVEL_VALUE)))
        {
            if (fixedStat == (int)stat)
                return level;
        }

        return -1;
    }
}
