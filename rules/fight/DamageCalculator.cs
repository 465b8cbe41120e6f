namespace Rules.Fight;

/// <summary>What each punch of a boxer takes at most and at least, in the order jab, hook, uppercut.</summary>
public readonly record struct CalculatedDamage(int[] Most, int[] Least)
{
    public double Average => Most.Concat(Least).Average();
}

/// <summary>Estimates from two profiles alone what their punches would do to each other, without a bout.</summary>
public static class DamageCalculator
{
    /// <summary>What a stance is worth to each punch.</summary>
    static readonly float[] _rateByHook = [0.221f, 1, 1.4746313f];

    public static (CalculatedDamage First, CalculatedDamage Second) CalculateDamage(MatchUserProfile first, MatchUserProfile second)
    {
        var (one, other) = (new BoxerStat(first), new BoxerStat(second));
        return (Hit(one, other), Hit(other, one));
    }

    static CalculatedDamage Hit(BoxerStat hitter, BoxerStat target)
    {
        var (most, least) = (new int[3], new int[3]);
        for (var punch = 0; punch < 3; punch++)
        {
            var power = CommonLogicFunc.GetStatLevelToValue(StatType.POWER_JAB + punch, hitter.Power[punch], 0) + hitter.Combo[punch] + hitter.ComboOfAll;
            if (hitter.Stance != null && target.Stance != null && SkillTable.Instance.IsAdvantageType(hitter.Stance.Skill_ID, target.Stance.Skill_ID))
                power += (long)(hitter.StanceAdvantage * _rateByHook[punch] + Math.Max(hitter.StanceOfGear, 0));

            var level = target.Resist[punch] + 1;
            var blocked = level / Math.Pow(level, (double)ConstantTable.Instance[ConstantsType.ExpressCalculationHD_Resist]) - 1;
            var share = hitter.Buff[punch] * 0.01 * (1 + (hitter.Costume + hitter.Sponsor) * 0.01 + (punch == 0 ? hitter.WeavingInterrupt * 0.001 : 0))
                * (1 - Math.Max(hitter.Defence[punch] * 0.01, 0) * blocked) * 1.5;
            (most[punch], least[punch]) = ((int)Math.Ceiling((power + hitter.BestSkill[punch]) * share), (int)Math.Ceiling((power + hitter.WorstSkill[punch]) * share));
        }

        return new(most, least);
    }

    /// <summary>What counts of a profile, for jab, hook and uppercut.</summary>
    sealed class BoxerStat
    {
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

        /// <summary>Gear that helps one stance, by how its names begin.</summary>
        static readonly Dictionary<GearOptionType, string> _stances = new()
        {
            [GearOptionType.COUNTERMATER_STANCE_SKILL_DAMAGE] = "COUNTERMATER", [GearOptionType.STAMANABURNING_STANCE_SKILL_DAMAGE] = "STAMANABURNING",
            [GearOptionType.GROGGYHUNT_STANCE_SKILL_DAMAGE] = "GROGGYHUNT", [GearOptionType.LUCKYPUNCH_STANCE_SKILL_DAMAGE] = "LUCKYPUNCH",
        };

        public readonly int[] Power = new int[3], Resist = new int[3], Combo = new int[3], Defence = [100, 100, 100];
        public readonly float[] Buff = [100, 100, 100], BestSkill = new float[3], WorstSkill = new float[3];
        public int ComboOfAll, StanceOfGear, Costume, Sponsor, WeavingInterrupt;
        public float StanceAdvantage;
        public SkillItemData? Stance;

        float _synergy;

        public BoxerStat(MatchUserProfile profile)
        {
            var skills = (profile.Skills ?? []).Where(skill => skill.data != null).ToList();
            skills.FindAll(skill => skill.data!.Skill_Type == SkillType.STANCE).ForEach(AddStance);
            skills.ForEach(AddSkill);
            foreach (var gear in profile.GearItems ?? [])
                foreach (var option in gear.Options.OfType<GearOption>().Where(option => option.paramInt != null))
                    AddGear(option, option.GetValueFromLevelIndex(gear.GetOptionLevelIndex(option)));
            foreach (var stats in new[] { profile.StatData, profile.CharacterStatData }.OfType<StatData>())
                for (var punch = 0; punch < 3; punch++)
                    (Power[punch], Resist[punch]) = (Power[punch] + stats.GetStatLevel(StatType.POWER_JAB + punch), Resist[punch] + stats.GetStatLevel(StatType.RESIST_JAB + punch));
            Costume = (profile.Costumes ?? []).Select(item => CostumeItemTable.Instance.Get(item.id)).OfType<CostumeItemData>()
                .SelectMany(row => CostumeItemTable.Instance.GetCostumeOptionElemList(row.optionID) ?? []).Where(effect => (int)effect.TypeID == 1).Sum(effect => effect.ValueParam);
            // His value is a whole punch with what he adds to it.
            Sponsor = VipTable.Instance.GetVipData(profile.EquppiedVIP?.VIPID ?? 0) is { VipOption: eVipOptionType.Power_Up } row ? row.VipValue - 100 : 0;
        }

        static IEnumerable<(SkillAbilityType Type, float Value)> AbilitiesOf(BaseSkillItem skill) =>
            from ability in skill.data!.Abilities
            let row = SkillTable.Instance.GetSkillAbilityItemData(ability, skill.GetAbilityLevel(ability))
            where row != null
            select (row.AbilityType, row.AbilityValue);

        void AddStance(BaseSkillItem skill)
        {
            var abilities = AbilitiesOf(skill).ToLookup(ability => ability.Type, ability => ability.Value);
            (Stance, _synergy) = (skill.data, abilities[SkillAbilityType.PASSIVE_POWER_R_STANCESYNERGY].Sum());
            StanceAdvantage += abilities[SkillAbilityType.PASSIVE_POWER_R_STANCEADVANTAGE].Sum();
        }

        void AddSkill(BaseSkillItem skill)
        {
            var row = skill.data!;
            if (row.Skill_Type != SkillType.ACTIVE)
            {
                foreach (var (type, value) in AbilitiesOf(skill))
                    if (Array.FindIndex(_buffs, buffs => buffs.Contains(type)) is >= 0 and var buffed)
                        Buff[buffed] += value;
                return;
            }

            if (row.Control is not (SkillControlType.JAB or SkillControlType.HOOK or SkillControlType.UPPERCUT))
                return;
            var punch = row.Control - SkillControlType.JAB;
            var power = AbilitiesOf(skill).Where(ability => _strikes.Contains(ability.Type)).Sum(ability => ability.Value);
            if (Stance != null && row.Skill_SpecialCharacter == Stance.Skill_SpecialCharacter)
                power += _synergy * _rateByHook[punch];
            (BestSkill[punch], WorstSkill[punch]) = (Math.Max(BestSkill[punch], power), Math.Min(WorstSkill[punch], power));
        }

        void AddGear(GearOption option, int value)
        {
            switch (option.Type)
            {
                case GearOptionType.STAT_LEVEL:
                    AddStat((StatType)option.paramInt!.Value, Math.Max(value, 0));
                    break;
                case GearOptionType.COMBO_DAMAGE:
                    ComboOfAll += value;
                    break;
                case >= GearOptionType.COMBO_DAMAGE_JAB and <= GearOptionType.COMBO_DAMAGE_UPPERCUT:
                    Combo[option.Type - GearOptionType.COMBO_DAMAGE_JAB] += value;
                    break;
                case GearOptionType.PIERCING_DAMAGE_ALL:
                    for (var punch = 0; punch < 3; punch++)
                        Defence[punch] -= value;
                    break;
                case >= GearOptionType.PIERCING_DAMAGE_JAB and <= GearOptionType.PIERCING_DAMAGE_UPPER:
                    Defence[option.Type - GearOptionType.PIERCING_DAMAGE_JAB] -= value;
                    break;
                case GearOptionType.WEAVING_INTERRUPT_DAMAGE:
                    WeavingInterrupt += value;
                    break;
                case var type when _stances.TryGetValue(type, out var stance) && stance == Stance?.Skill_SpecialCharacter.ToUpperInvariant():
                    StanceOfGear += value;
                    break;
            }
        }

        void AddStat(StatType stat, int levels)
        {
            for (var punch = 0; punch < 3; punch++)
            {
                if (stat == StatType.POWER_GROUP || stat == StatType.POWER_JAB + punch)
                    Power[punch] += levels;
                else if (stat == StatType.RESIST_GROUP || stat == StatType.RESIST_JAB + punch)
                    Resist[punch] += levels;
            }
        }
    }
}
