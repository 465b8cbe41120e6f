using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills;

public sealed partial class SkillSystem              // SkillSystem.Executing.cs: using a skill, and the buffs of his gear
{
    readonly Dictionary<SkillAbilityType, float> skillExecuteAbilitys = [];
    readonly float[] skillCooltimes = new float[Enum.GetValues<SkillPrioritiesType>().Length];

    /// <summary>When somebody last went down, on the engine's clock.</summary>
    float cooltimer;

    /// <summary>The skill whose punch or effect runs.</summary>
    public BaseSkillItem? executingSkill { get; private set; }

    public SkillItemData? executingSkillData { get; private set; }

    public BaseSkillItem? lastUseSkill { get; private set; }

    /// <summary>The skill under way goes well with the boxer's stance.</summary>
    public bool activeSynergy => executingSkill != null && stanceSkill != null
        && SkillTable.Instance.IsLinkType(stanceSkill.Skill_ID, executingSkill.Skill_ID);

    /// <summary>Uses a skill that the boxer holds. Its buffs begin while the skill before it still counts as under way.</summary>
    public void SkillExecute(BaseSkillItem? skillItem)
    {
        if (skillItem == null || !_skills.TryGetValue(skillItem.Skill_ID, out var held))
            return;

        var (skill, row, _) = held;
        if (row.Skill_Type == SkillType.ACTIVE)
            ExcuteBuffOnSkill();
        else if (SkillExtension.CheckBuffSkillType(row.Skill_Type))
            ExecuteBuff(skill);
        else if (row.Skill_Type == SkillType.MEGAPUNCH && !ExecuteMegaPunchSkill())
            return;

        ResetSkillExecute();
        SetExecutingSkill(skill, row);
        lastUseSkill = skill;
    }

    /// <summary>Makes a skill the one under way, without its buffs.</summary>
    public void SetExecutingSkill(BaseSkillItem? skillItem, SkillItemData? skillItemData)
    {
        if (skillItem == null || skillItemData == null)
            return;

        (executingSkill, executingSkillData) = (skillItem, skillItemData);
        foreach (var ability in SkillUtility.AbilitiesOf(skillItem, skillItemData))
            SetSkillExecuteAbility(skillItemData, ability);
    }

    public void ResetSkillExecute()
    {
        (executingSkill, executingSkillData) = (null, null);
        skillExecuteAbilitys.Clear();
    }

    public void ResetLastUse() => lastUseSkill = null;

    /// <summary>What the skill under way has of an ability.</summary>
    public float GetSkillExecuteAbility(SkillAbilityType type) => skillExecuteAbilitys.GetValueOrDefault(type);

    /// <summary>Brings the buff of a skill to whom it is meant for.</summary>
    public void ExecuteBuff(BaseSkillItem? skillItem)
    {
        if (skillItem == null || GameManager.isReplayMatch || GetBuffItemData(skillItem.Skill_ID) is not { } buff)
            return;

        if (buff.BuffTarget != BuffTarget.OPPONENT)
            AddBuff(skillItem);
        if (buff.BuffTarget != BuffTarget.SELF)
            GameManager.GetOpponent(_target)?.ExecuteBuffSkill(skillItem);
    }

    /// <summary>Brings all buffs that an option of his gear names.</summary>
    public void ExecuteBuff(GearOptionType type)
    {
        if (!targetEnable)
            return;

        foreach (var (row, value) in BuffsOf(type))
        {
            if (type == GearOptionType.MEGAPUNCH_APPLY_BUFF)
                (row.BuffTarget == BuffTarget.SELF ? this : GameManager.GetOpponent(_target)?.skillSystem)?.ResetAllSkillCooltime();
            AddBuffByOutside(row, (int)MathF.Floor(value));
        }
    }

    public void ExcuteBuffOnSkill() => ExecuteBuff(GearOptionType.SKILL_APPLY_BUFF);

    /// <summary>Charges all buffs that an option names.</summary>
    public void ExecuteChargeBuff(GearOptionType optionType, AttackType atkType)
    {
        foreach (var (row, value) in BuffsOf(optionType))
            SendTo(row, system => system.AddChargeBuff(row, (int)MathF.Floor(value), atkType));
    }

    /// <summary>Some options name a dummy. A certain skill brings the buff that takes its place.</summary>
    public void ExecuteTargetBuff(GearOptionType type, int skillID)
    {
        foreach (var (dummy, value) in BuffsOf(type))
        {
            var level = (int)MathF.Floor(value);
            var abilities = AbilitiesOf(dummy, level);
            if (Value(BUFFSUB_BUFFTRIGGER_TARGETSKILL) == skillID && SkillTable.Instance.GetBuffItemData(Value(BUFFSUB_CHANGE_TARGET_BUFF)) is { } row)
                AddBuffByOutside(row, level);

            int Value(SkillAbilityType ability) => (int)(abilities.Find(found => found.AbilityType == ability)?.AbilityValue ?? 0);
        }
    }

    // ---- rests between buffs of one kind ----

    public void ApplySkillCooltime(SkillPrioritiesType type) =>
        skillCooltimes[(int)type] = Clock.time + (float)ConstantTable.Instance[ConstantsType.BuffCooltime];

    public bool CheckCompletedSkillCooltime(SkillPrioritiesType type) => skillCooltimes[(int)type] <= Clock.time;

    public void ResetAllSkillCooltime() => Array.Clear(skillCooltimes);

    /// <summary>A rest that a knock-down interrupted goes on after it.</summary>
    void OnProcessCooltime()
    {
        var lost = Math.Max(0, Clock.time - cooltimer);
        for (var i = 0; i < skillCooltimes.Length; i++)
            skillCooltimes[i] = skillCooltimes[i] > cooltimer ? skillCooltimes[i] + lost : 0;
    }

    IEnumerable<(BuffItemData row, float value)> BuffsOf(GearOptionType type)
    {
        foreach (var (id, value) in _target.Options(type))
        {
            if (SkillTable.Instance.GetBuffItemData(id) is { } row)
                yield return (row, value);
        }
    }

    /// <summary>Adds an ability to what the skill under way has.</summary>
    void SetSkillExecuteAbility(SkillItemData skillItemData, SkillAbilityItemData ability) =>
        skillExecuteAbilitys[ability.AbilityType] =
            GetSkillExecuteAbility(ability.AbilityType) + ability.AbilityValue + BonusOfChildSkills(skillItemData, ability.AbilityType);

    /// <summary>Skills learned after this one can make its punch stronger.</summary>
    float BonusOfChildSkills(SkillItemData skill, SkillAbilityType type)
    {
        var bonus = skill.Control switch
        {
            SkillControlType.JAB => JAB_PARENTSKILL_DAMAGE_UP,
            SkillControlType.HOOK => HOOK_PARENTSKILL_DAMAGE_UP,
            SkillControlType.UPPERCUT => UPPERCUT_PARENTSKILL_DAMAGE_UP,
            _ => NONE,
        };
        return type != ACTIVE_POWER_V || bonus == NONE ? 0
            : _skills.Values.Where(held => held.row.Skill_Type == SkillType.ACQUIRE && held.row.Parent_Skill_IDs.Contains(skill.Skill_ID))
                .SelectMany(held => SkillUtility.AbilitiesOf(held.item, held.row))
                .Where(ability => ability.AbilityType == bonus)
                .Sum(ability => ability.AbilityValue);
    }
}
