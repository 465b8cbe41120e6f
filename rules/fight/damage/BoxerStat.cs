namespace Rules.Fight.Damage;

/// <summary>What counts of a profile, for jab, hook and uppercut.</summary>
sealed class BoxerStat
{
    /// <summary>What a stance is worth to each punch.</summary>
    public static readonly float[] DamageRateByHook = [0.221f, 1, 1.4746313f];

    static readonly SkillAbilityType[][] _buffs =
    [
        [
            SkillAbilityType.BUFFSUB_RAGEPOWER_JAB, SkillAbilityType.PASSIVE_POWER_R_GUARDBRAKE_JAB,
            SkillAbilityType.PASSIVE_POWER_R_SHOCK_JAB, SkillAbilityType.PASSIVE_POWER_R_WEAVINGSTUCK_JAB,
        ],
        [
            SkillAbilityType.BUFFSUB_RAGEPOWER_HOOK, SkillAbilityType.PASSIVE_POWER_R_GUARDBRAKE_HOOK,
            SkillAbilityType.PASSIVE_POWER_R_SHOCK_HOOK, SkillAbilityType.PASSIVE_POWER_R_WEAVINGSTUCK_HOOK,
        ],
        [
            SkillAbilityType.BUFFSUB_RAGEPOWER_UPPERCUT, SkillAbilityType.PASSIVE_POWER_R_GUARDBRAKE_UPPERCUT,
            SkillAbilityType.PASSIVE_POWER_R_SHOCK_UPPERCUT, SkillAbilityType.PASSIVE_POWER_R_WEAVINGSTUCK_UPPERCUT,
        ],
    ];

    static readonly SkillAbilityType[] _strikes =
    [
        SkillAbilityType.ACTIVE_POWER_V, SkillAbilityType.ACTIVE_POWER_V_COUNTERMASTER, SkillAbilityType.ACTIVE_POWER_V_STAMINABURNING,
        SkillAbilityType.ACTIVE_POWER_V_GROGGYHUNT, SkillAbilityType.ACTIVE_POWER_V_LUCKYPUNCH,
    ];

    /// <summary>Gear that helps a stance.</summary>
    static readonly Dictionary<GearOptionType, string> _stances = new()
    {
        [GearOptionType.COUNTERMATER_STANCE_SKILL_DAMAGE] = "COUNTERMASTER", [GearOptionType.STAMANABURNING_STANCE_SKILL_DAMAGE] = "STAMANABURNING",
        [GearOptionType.GROGGYHUNT_STANCE_SKILL_DAMAGE] = "GROGGYHUNT", [GearOptionType.LUCKYPUNCH_STANCE_SKILL_DAMAGE] = "LUCKYPUNCH",
    };

    /// <summary>And gear that spoils it for the opponent.</summary>
    static readonly Dictionary<GearOptionType, string> _spoiled = new()
    {
        [GearOptionType.NPC_COUNTERMATER_STANCE_SKILL_SPEED_DOWN] = "COUNTERMASTER", [GearOptionType.NPC_STAMANABURNING_STANCE_SKILL_SPEED_DOWN] = "STAMANABURNING",
        [GearOptionType.NPC_GROGGYHUNT_STANCE_SKILL_SPEED_DOWN] = "GROGGYHUNT", [GearOptionType.NPC_LUCKYPUNCH_STANCE_SKILL_SPEED_DOWN] = "LUCKYPUNCH",
    };

    /// <summary>Percent taken off what gear adds to an opponent's stance, by the stance.</summary>
    readonly Dictionary<string, int> stanceSkillSynergyReduce = [];

    public readonly int[] powerLevel = new int[3], resistLevel = new int[3], comboDamageBySide = new int[3], defDecrease = [100, 100, 100];
    public readonly float[] damageBuff = [100, 100, 100], maxSkillPower = new float[3], minSkillPower = new float[3];
    public int comboDamage, stanceSkillSynergyDamage, costumeDamageIncrease, vipDamageIncrease, weavingInterruptDamage;
    public float stanceAdvantagePower;
    public SkillItemData? stanceSkill;

    float stanceSynergyPower;

    /// <summary>In the way of the skills that go with his stance; none without one.</summary>
    public string? stanceSkillSpecialCharacter => stanceSkill?.Skill_SpecialCharacter.ToUpperInvariant();

    public static BoxerStat MakeBoxerStat(MatchUserProfile profile, int clanBuff = 0)
    {
        var boxer = new BoxerStat();
        boxer.Add(profile, times: clanBuff == 0 ? 1 : 2);
        return boxer;
    }

    public long GetPowerValue(int punch) => CommonLogicFunc.GetStatLevelToValue(StatType.POWER_JAB + punch, powerLevel[punch], 0);

    /// <summary>What this boxer leaves of the help that an opponent's stance gets.</summary>
    public float ShareOf(string? stance) => 1 - 0.01f * (stance != null ? stanceSkillSynergyReduce.GetValueOrDefault(stance) : 0);

    void Add(MatchUserProfile profile, int times)
    {
        var skills = (profile.Skills ?? []).Where(skill => skill.data != null).ToList();
        skills.FindAll(skill => skill.data!.Skill_Type == SkillType.STANCE).ForEach(AddStance);
        skills.ForEach(AddSkill);
        foreach (var gear in profile.GearItems ?? [])
            foreach (var option in gear.Options.OfType<GearOption>().Where(option => option.paramInt != null))
                AddGear(option, option.GetValueFromLevelIndex(gear.GetOptionLevelIndex(option)));
        foreach (var stats in new[] { profile.StatData, profile.CharacterStatData }.OfType<StatData>())
            for (var punch = 0; punch < 3; punch++)
            {
                powerLevel[punch] += times * stats.GetStatLevel(StatType.POWER_JAB + punch);
                resistLevel[punch] += times * stats.GetStatLevel(StatType.RESIST_JAB + punch);
            }
        costumeDamageIncrease = (profile.Costumes ?? []).Select(item => CostumeItemTable.Instance.Get(item.id)).OfType<CostumeItemData>()
            .SelectMany(row => CostumeItemTable.Instance.GetCostumeOptionElemList(row.optionID) ?? [])
            .Where(effect => effect.TypeID == CostumeItemOption.INCREASE_DAMAGE).Sum(effect => effect.ValueParam);
        // His value is a whole punch with what he adds to it.
        vipDamageIncrease = VipTable.Instance.GetVipData(profile.EquppiedVIP?.VIPID ?? 0) is { VipOption: eVipOptionType.Power_Up } row ? row.VipValue - 100 : 0;
    }

    static IEnumerable<(SkillAbilityType Type, float Value)> AbilitiesOf(BaseSkillItem skill) =>
        SkillUtility.AbilitiesOf(skill, skill.data!).Select(ability => (ability.AbilityType, ability.AbilityValue));

    void AddStance(BaseSkillItem skill)
    {
        var abilities = AbilitiesOf(skill).ToLookup(ability => ability.Type, ability => ability.Value);
        (stanceSkill, stanceSynergyPower) = (skill.data, abilities[SkillAbilityType.PASSIVE_POWER_R_STANCESYNERGY].Sum());
        stanceAdvantagePower += abilities[SkillAbilityType.PASSIVE_POWER_R_STANCEADVANTAGE].Sum();
    }

    void AddSkill(BaseSkillItem skill)
    {
        var row = skill.data!;
        if (row.Skill_Type != SkillType.ACTIVE)
        {
            foreach (var (type, value) in AbilitiesOf(skill))
                if (Array.FindIndex(_buffs, buffs => buffs.Contains(type)) is >= 0 and var buffed)
                    damageBuff[buffed] += value;
            return;
        }

        if (row.Control is not (SkillControlType.JAB or SkillControlType.HOOK or SkillControlType.UPPERCUT))
            return;
        var punch = row.Control - SkillControlType.JAB;
        var power = AbilitiesOf(skill).Where(ability => _strikes.Contains(ability.Type)).Sum(ability => ability.Value);
        if (stanceSkill != null && row.Skill_SpecialCharacter == stanceSkill.Skill_SpecialCharacter)
            power += stanceSynergyPower * DamageRateByHook[punch];
        (maxSkillPower[punch], minSkillPower[punch]) = (Math.Max(maxSkillPower[punch], power), Math.Min(minSkillPower[punch], power));
    }

    void AddGear(GearOption option, int value)
    {
        switch (option.Type)
        {
            case GearOptionType.STAT_LEVEL:
                AddStat((StatType)option.paramInt!.Value, Math.Max(value, 0));
                break;
            case GearOptionType.COMBO_DAMAGE:
                comboDamage += value;
                break;
            case >= GearOptionType.COMBO_DAMAGE_JAB and <= GearOptionType.COMBO_DAMAGE_UPPERCUT:
                comboDamageBySide[option.Type - GearOptionType.COMBO_DAMAGE_JAB] += value;
                break;
            case GearOptionType.PIERCING_DAMAGE_ALL:
                for (var punch = 0; punch < 3; punch++)
                    defDecrease[punch] -= value;
                break;
            case >= GearOptionType.PIERCING_DAMAGE_JAB and <= GearOptionType.PIERCING_DAMAGE_UPPER:
                defDecrease[option.Type - GearOptionType.PIERCING_DAMAGE_JAB] -= value;
                break;
            case GearOptionType.WEAVING_INTERRUPT_DAMAGE:
                weavingInterruptDamage += value;
                break;
            case var type when _stances.TryGetValue(type, out var stance) && stance == stanceSkillSpecialCharacter:
                stanceSkillSynergyDamage += value;
                break;
            case var type when _spoiled.TryGetValue(type, out var stance):
                stanceSkillSynergyReduce[stance] = stanceSkillSynergyReduce.GetValueOrDefault(stance) + value;
                break;
        }
    }

    void AddStat(StatType stat, int levels)
    {
        for (var punch = 0; punch < 3; punch++)
        {
            if (stat == StatType.POWER_GROUP || stat == StatType.POWER_JAB + punch)
                powerLevel[punch] += levels;
            else if (stat == StatType.RESIST_GROUP || stat == StatType.RESIST_JAB + punch)
                resistLevel[punch] += levels;
        }
    }
}
