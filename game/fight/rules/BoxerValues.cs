namespace Game.Fight.Rules;

/// <summary>The questions that the rules of a fight ask of a boxer, beside those of <see cref="BoxerOptions"/>. What a boxer lacks counts as 0.</summary>
static class BoxerValues
{
    public static float Option(this Character boxer, GearOptionType option, AttackType type) => boxer.Option(option, (int)type);

    /// <summary>The first entry for that punch or for all.</summary>
    public static float OptionFor(this Character boxer, GearOptionType option, AttackType type) =>
        boxer.statSystem.GetGearOptionValueByAttackType(boxer.CharId, option, type);

    /// <summary>All entries for that punch and for all, the positive ones only when asked.</summary>
    public static float OptionSum(this Character boxer, GearOptionType option, AttackType type, bool onlyGains = false)
    {
        var sum = 0f;
        foreach (var key in boxer.OptionKeys(option))
        {
            if (key == (int)type || key == (int)SkillAttackType.All)
                sum += onlyGains ? Math.Max(0, boxer.Option(option, key)) : boxer.Option(option, key);
        }

        return sum;
    }

    public static IReadOnlyCollection<int> OptionKeys(this Character boxer, GearOptionType option) =>
        boxer.statSystem?.GetParams(boxer.CharId, option) ?? [];

    /// <summary>What the worn gear alone gives.</summary>
    public static float Gear(this Character boxer, GearOptionType option, int key = 0) => boxer.Gear()?.GetValue(boxer.CharId, option, key) ?? 0;

    public static float Passive(this Character boxer, SkillAbilityType ability) => boxer.GetPassiveSkillExecuteAbility(ability);

    /// <summary>The running buffs of a kind.</summary>
    public static IEnumerable<T> Buffs<T>(this Character boxer, SkillAbilityType kind) where T : BaseBuff =>
        boxer.skillSystem?.GetActivatedBuffList(kind).OfType<T>() ?? [];

    /// <summary>The sum of a value over all running buffs of a kind.</summary>
    public static float BuffSum(this Character boxer, SkillAbilityType kind, SkillAbilityType value) =>
        boxer.Buffs<BaseBuff>(kind).Sum(buff => buff.GetAbilityValue(value));

    /// <summary>The level to which a buff nails a stat; 0 when none does.</summary>
    public static int FixedLevel(this Character boxer, StatType stat) =>
        Math.Max(0, boxer.Buffs<FixStatBuff>(SkillAbilityType.BUFF_FIX_STAT).FirstOrDefault()?.GetFixLevel(stat) ?? 0);

    public static bool HasFixedStats(this Character boxer) => boxer.Buffs<FixStatBuff>(SkillAbilityType.BUFF_FIX_STAT).Any();

    /// <summary>Masteries of a punch come as a flat list of punch and value.</summary>
    public static float MasteryFor(this Character boxer, eMasteryAbilityType ability, AttackType type)
    {
        var sum = 0f;
        var pairs = boxer.MasterySystem?.GetMasteryAbilityValueList(ability);
        for (var at = 0; at + 1 < pairs?.Count; at += 2)
        {
            if ((int)pairs[at] == (int)type || (int)pairs[at] == (int)SkillAttackType.All)
                sum += pairs[at + 1];
        }

        return sum;
    }

    /// <summary>The mastery of a boxer's build is a flat list of three: strength, speed, breath.</summary>
    public static float BuildMastery(this Character boxer, int which)
    {
        var sum = 0f;
        var values = boxer.MasterySystem?.GetMasteryAbilityValueList(eMasteryAbilityType.MASTERY_BODY_STAT_UP_DOWN_VALUE);
        for (var at = which; at < values?.Count; at += 3)
            sum += values[at];

        return sum;
    }
}
