using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills;

/// <summary>What sets off the buff of a skill.</summary>
enum SkillTrigger
{
    /// <summary>A clean hit, by chance.</summary>
    Chance,

    Rage, UnusedRage, RageGauge, Defence, DownRecovery, RoundStart,
}

/// <summary>All abilities of the skills that a boxer holds, at their levels, and what sets off their buffs.</summary>
sealed class HeldAbilities
{
    /// <summary>A skill whose buff something sets off, with the ability that says when or how likely.</summary>
    public readonly record struct Triggered(BaseSkillItem Skill, SkillItemData Row, SkillAbilityItemData Ability);

    static readonly Dictionary<SkillAbilityType, SkillTrigger> Triggers = new()
    {
        [BUFFSUB_CHANCE_RATE] = SkillTrigger.Chance,
        [BUFFSUB_CHANCE_WEAVINGSTUCK] = SkillTrigger.Chance,
        [ANGER_IGNORE_PAIN] = SkillTrigger.Rage,
        [BUFF_RAGEPOWER] = SkillTrigger.Rage,
        [MEGAPUNCH_RAGEPOWER] = SkillTrigger.Rage,
        [BUFFSUB_RAGEPOWER_JAB] = SkillTrigger.Rage,
        [BUFFSUB_RAGEPOWER_HOOK] = SkillTrigger.Rage,
        [BUFFSUB_RAGEPOWER_UPPERCUT] = SkillTrigger.Rage,
        [PASSIVE_ACCUMULATE_RAGE_GAUGE] = SkillTrigger.UnusedRage,
        [PASSIVE_CLINCH_ENABLED_BY_RAGE] = SkillTrigger.RageGauge,
        [PASSIVE_CLINCH_ENABLED_BY_DP] = SkillTrigger.Defence,
        [BUFFSUB_SHIELD_TRIGGER_DOWN_RECOVER] = SkillTrigger.DownRecovery,
        [BUFFSUB_SHIELD_TRIGGER_ROUND_START] = SkillTrigger.RoundStart,
    };

    readonly Dictionary<SkillAbilityType, List<Triggered>> _byType = [];
    readonly Dictionary<SkillTrigger, List<Triggered>> _byTrigger = [];
    readonly Dictionary<int, BuffItemData> _buffs = [];

    public HeldAbilities(IEnumerable<(BaseSkillItem item, SkillItemData row)> skills)
    {
        foreach (var (item, row) in skills)
        {
            foreach (var ability in SkillUtility.AbilitiesOf(item, row))
                _byType.GetOrAdd(ability.AbilityType).Add(new(item, row, ability));
            if (SkillExtension.TryGetBuffItemData(out var buff, item, row))
                AddBuffSkill(item, row, buff);
        }
    }

    public IReadOnlyCollection<SkillAbilityType> Types => _byType.Keys;

    public IReadOnlyCollection<BuffItemData> Buffs => _buffs.Values;

    public BuffItemData? BuffOf(int skillId) => _buffs.GetValueOrDefault(skillId);

    public IEnumerable<SkillAbilityItemData> Of(SkillAbilityType type) => _byType.GetValueOrDefault(type, []).Select(held => held.Ability);

    public List<Triggered> By(SkillTrigger trigger) => _byTrigger.GetValueOrDefault(trigger, []);

    /// <summary>The first skill that has an ability.</summary>
    public BaseSkillItem? GrantedBy(SkillAbilityType type) => _byType.GetValueOrDefault(type)?[0].Skill;

    public float Value(SkillAbilityType type, bool isClanFight)
    {
        var sum = 0f;
        foreach (var held in _byType.GetValueOrDefault(type, []))
        {
            if (isClanFight || held.Row.UseAbleMode != SkillUseAbleMode.CLAN_ONLY)
                sum += held.Ability.AbilityValue;
        }

        return sum;
    }

    /// <summary>None for a skill without that limit.</summary>
    public int? LimitOf(int skillId, SkillAbilityType limit)
    {
        var ability = _byType.GetValueOrDefault(limit, []).Find(held => held.Skill.Skill_ID == skillId).Ability;
        return ability is { AbilityValue: >= 1 } ? (int)ability.AbilityValue : null;
    }

    void AddBuffSkill(BaseSkillItem item, SkillItemData row, BuffItemData buff)
    {
        _buffs[item.Skill_ID] = buff;
        var isBuffSkill = SkillExtension.CheckBuffSkillType(row.Skill_Type);
        foreach (var ability in SkillExtension.GetBuffAbilityList(item, row, buff) ?? [])
        {
            // A punch that only happens to carry a buff brings it by chance or with a rage.
            if (Triggers.TryGetValue(ability.AbilityType, out var trigger) && (isBuffSkill || trigger is SkillTrigger.Chance or SkillTrigger.Rage)
                && !_byTrigger.GetOrAdd(trigger).Exists(held => held.Skill == item))
                _byTrigger.GetOrAdd(trigger).Add(new(item, row, ability));
        }
    }
}
