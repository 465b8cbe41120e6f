using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Modifiers;

/// <summary>Who hits critically more often also hits harder.</summary>
public sealed class StatUpByCritrateBuff(BuffArgs args) : BaseBuff(args)
{
    /// <summary>What becomes harder.</summary>
    public enum StatUpApplyType
    {
        None, BaseDamage, CritDamage,
    }

    public const int MEGAPUNCH_TYPE = 4;
    public const int ALL_TYPE_EXCEPT_MEGAPUNCH = 5;
    const float RATE_TO_PERCENT = 100;

    /// <summary>Levels for a chance of critical hits. A mega punch asks with type 4.</summary>
    public float GetAddLevel(float critRate, int attackType)
    {
        var meant = GetInt(BUFFSUB_SELECT_CRIT_ATTACKTYPE);
        if (meant != attackType && (meant != ALL_TYPE_EXCEPT_MEGAPUNCH || attackType is < 1 or >= MEGAPUNCH_TYPE))
            return 0;

        if (GetAbilityValue(BUFFSUB_STATUP_BY_CRITRATE_MAXCRIT) * 0.001f is > 0 and var most)
            critRate = Math.Min(critRate, most);
        return Math.Max(0, critRate * RATE_TO_PERCENT * GetAbilityValue(BUFFSUB_STATUP_BY_CRITRATE_HANDLER));
    }

    public bool CheckApplyType(int type) => type == GetInt(BUFFSUB_STATUP_BY_CRITRATE_APPLY_TYPE);
}
