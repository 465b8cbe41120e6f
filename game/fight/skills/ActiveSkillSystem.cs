namespace Game.Fight.Skills;

/// <summary>Special punches that take the place of plain ones, by chance.</summary>
public sealed class ActiveSkillSystem(Character target)
{
    readonly Dictionary<BaseSkillItem, float> chances = [];
    readonly Dictionary<string, BaseSkillItem> nameTable = [];
    readonly Dictionary<SkillControlType, List<BaseSkillItem>> controlTable = [];
    readonly Dictionary<SkillControlType, List<BaseSkillItem>> _gearOptionSubSkillDict = [];

    /// <summary>Those that pass their draw, while one is made.</summary>
    readonly List<BaseSkillItem> tempList = [];

    /// <summary>A sponsor's help: special punches always come.</summary>
    public bool IgnoreChance => target.CheckVIPOptionActivated(VIPOptionSystem.abilityType.powerUp);

    /// <summary>A skill of another group can only be found by its name.</summary>
    public void Add(BaseSkillItem skill, eSkillGroup skillGroup)
    {
        if (skill.data is not { } row)
            return;

        chances[skill] = GetExecuteChance(skill);
        nameTable[row.Skill_Param] = skill;
        ListOf(skillGroup, row.Control)?.Add(skill);
    }

    public void Remove(BaseSkillItem skill, eSkillGroup skillGroup)
    {
        if (skill.data is not { } row)
            return;

        chances.Remove(skill);
        if (Find(row.Skill_Param) == skill)
            nameTable.Remove(row.Skill_Param);
        ListOf(skillGroup, row.Control)?.Remove(skill);
    }

    public void Clear()
    {
        chances.Clear();
        nameTable.Clear();
        controlTable.Clear();
        _gearOptionSubSkillDict.Clear();
    }

    /// <summary>A fraction.</summary>
    public static float GetExecuteChance(BaseSkillItem skill) => (skill.data?.Abilities ?? []).Sum(id =>
        GameLogicFunc.CalcExecuteChance(SkillTable.Instance.GetSkillAbilityItemData(id, skill.GetAbilityLevel(id))));

    public BaseSkillItem? Find(string attackName) => nameTable.GetValueOrDefault(attackName);

    /// <summary>Tries the boxer's own skills first, then those of his gear. All that pass are equally likely.</summary>
    public BaseSkillItem? Random(SkillControlType control)
    {
        var own = Get(control);
        if (own.Count > 0 && IgnoreChance)
            return RandomSource.main.Pick(own);

        var bonus = own.Count == 0 ? 0 : BonusOf(control);
        return Draw(own, bonus) ?? Draw(GetGearOptionSkillList(control), 0);
    }

    public static SkillAttackType ConvertTo(SkillControlType control) => control switch
    {
        SkillControlType.JAB => SkillAttackType.Jab,
        SkillControlType.HOOK => SkillAttackType.Hook,
        SkillControlType.UPPERCUT => SkillAttackType.Uppercut,
        _ => SkillAttackType.Invalid,
    };

    List<BaseSkillItem> Get(SkillControlType control) => ListOf(eSkillGroup.Default, control)!;

    List<BaseSkillItem> GetGearOptionSkillList(SkillControlType control) => ListOf(eSkillGroup.GearOption, control)!;

    BaseSkillItem? Draw(List<BaseSkillItem> skills, float bonus)
    {
        foreach (var skill in skills)
        {
            if (RandomExtensions.Random01(chances[skill] + bonus))
                tempList.Add(skill);
        }

        if (tempList.Count == 0)
            return null;

        var pick = RandomSource.main.Pick(tempList);
        tempList.Clear();
        return pick;
    }

    float BonusOf(SkillControlType control) => GameLogicFunc.Option.CalcIncSkillAppearChance(target, ConvertTo(control))
        - GameLogicFunc.Option.CalcDecSkillAppearChance(target, GameManager.GetOpponent(target), ConvertTo(control));

    List<BaseSkillItem>? ListOf(eSkillGroup group, SkillControlType control) => group switch
    {
        eSkillGroup.Default => controlTable.GetOrAdd(control),
        eSkillGroup.GearOption => _gearOptionSubSkillDict.GetOrAdd(control),
        _ => null,
    };
}
