namespace Rules.Fight.Skills;

/// <summary>
/// How skills lead to one another. A skill asks for levels of others: of single skills, by their ids, or of whole groups, by numbers
/// below 0 (the five categories, then the three punches).
/// </summary>
public static class SkillUtility
{
    public const string DEFAULT_IDLE_NAME = "Idle";

    static readonly (byte slot, SkillType type)[] _firstSlots = [(SkillSlotItem.StanceSkillSlotIdx, SkillType.STANCE), (2, SkillType.ACTIVE)];

    /// <summary>The last number of a category; those below stand for punches.</summary>
    const int LastCategory = -5;

    public static int ParseCategoryToParentID(SkillCategoryType category) => -(int)category - 1;

    public static int ParseControlToParentID(SkillControlType control) => -(int)control - 1 + LastCategory;

    public static SkillCategoryType ParseParentIDToCategory(int code) => code < 0 ? (SkillCategoryType)(-code - 1) : SkillCategoryType.INVALID;

    public static SkillControlType ParseParentIDToControl(int code) => code < 0 ? (SkillControlType)(LastCategory - 1 - code) : SkillControlType.INVALID;

    /// <summary>The skills that a skill helps to open.</summary>
    public static List<SkillItemData> GetChildSkill(int skillID)
    {
        var skill = SkillTable.Items[skillID];
        int[] names = [ParseCategoryToParentID(skill.Category), ParseControlToParentID(skill.Control), skillID];
        return [.. SkillTable.Items.Values.Where(row => row.Parent_Skill_IDs.Exists(names.Contains))];
    }

    public static List<SkillItemData> GetChildSkill(BaseSkillItem skill) => GetChildSkill(skill.Skill_ID);

    /// <summary>The single skills that a skill asks for; none for an unknown skill.</summary>
    public static List<SkillItemData>? GetParentSkill(int skillID) =>
        SkillTable.Instance.Get(skillID)?.Parent_Skill_IDs.Select(id => SkillTable.Instance.Get(id)).OfType<SkillItemData>().ToList();

    public static List<SkillItemData>? GetParentSkill(BaseSkillItem skill) => GetParentSkill(skill.Skill_ID);

    public static int GetTotalCategorySkillLevel(SkillCategoryType category, IReadOnlyDictionary<int, BaseSkillItem>? owned) =>
        LevelsOf(owned, row => row.Category == category);

    public static int GetTotalControlSkillLevel(SkillControlType control, IReadOnlyDictionary<int, BaseSkillItem>? owned) =>
        LevelsOf(owned, row => row.Control == control);

    /// <summary>The levels that a boxer has of what a skill asks for.</summary>
    public static int GetParentLevel(int code, IReadOnlyDictionary<int, BaseSkillItem>? owned) => code switch
    {
        >= 0 => owned?.GetValueOrDefault(code)?.GetSkillTotalLevel() ?? 0,
        >= LastCategory => GetTotalCategorySkillLevel(ParseParentIDToCategory(code), owned),
        _ => GetTotalControlSkillLevel(ParseParentIDToControl(code), owned),
    };

    /// <summary>Whether players can learn it: some skills belong to gloves, clans or the computer.</summary>
    public static bool IsForPlayers(SkillItemData row) => row.isShow && row.Skill_Type != SkillType.MEGAPUNCH && !row.IsClanSkill();

    /// <summary>A skill that begins a branch asks for a level of the player, all others for what was learned before.</summary>
    public static bool IsUnlocked(SkillItemData row, int playerLevel, IReadOnlyDictionary<int, BaseSkillItem>? owned) =>
        row.isRoot ? playerLevel >= row.Unlock_LV : IsUnlockByParents(row, owned);

    public static bool IsUnlockByParents(SkillItemData child, IReadOnlyDictionary<int, BaseSkillItem>? owned) =>
        child.Parent_Skill_IDs.Sum(code => GetParentLevel(code, owned)) >= child.Unlock_LV;

    /// <summary>The points that went into a skill and its levels, with those that the boxer is learning.</summary>
    public static int PointsIn(BaseSkillItem skill)
    {
        if (skill.data is not { } row)
            return 0;

        int[] levels = [skill.AbilityLevel_1, skill.AbilityLevel_2, skill.AbilityLevel_3];
        var own = skill as SkillItem;
        for (var i = 0; i < own?.Coming.Count; i++)
            levels[i] += own.Coming[i];
        return row.PurchasePriceValue - (own?.Saved ?? 0) + Steps(row, [0, 0, 0], levels).Sum(step => step.UpgradePriceValue);
    }

    /// <summary>What leads the three abilities some levels up.</summary>
    public static IEnumerable<SkillAbilityItemData> Steps(SkillItemData row, IReadOnlyList<int> from, IReadOnlyList<int> more) =>
        row.Abilities.SelectMany((ability, i) => Enumerable.Range(from[i], more[i]).Select(level => SkillTable.Instance.GetSkillAbilityItemData(ability, level))).OfType<SkillAbilityItemData>();

    /// <summary>The points that a boxer saves when he takes his time for levels that cost so many.</summary>
    public static int SavedOf(int points) => points / 4;

    /// <summary>What every boxer knows from the start, and where he has it.</summary>
    public static IEnumerable<(byte slot, SkillItemData? skill)> FirstSkills() => _firstSlots.Select(first =>
        (first.slot, SkillTable.Instance.Skills.Find(skill => skill is { isRoot: true, isShow: true, Unlock_LV: <= 1 } && skill.Skill_Type == first.type)));

    /// <summary>The points that a boxer with these skills gets back when he starts over. The first skills stay, so only their levels count.</summary>
    public static int PointsToForget(IEnumerable<BaseSkillItem> skills)
    {
        var first = FirstSkills().Select(given => given.skill?.Skill_ID).ToHashSet();
        return skills.Sum(skill => PointsIn(skill) - (first.Contains(skill.Skill_ID) ? skill.data?.PurchasePriceValue ?? 0 : 0));
    }

    /// <summary>All abilities of a skill at its levels.</summary>
    public static IEnumerable<SkillAbilityItemData> AbilitiesOf(BaseSkillItem item, SkillItemData row) =>
        from part in new[] { (row.listAbilityId_1, item.AbilityLevel_1), (row.listAbilityId_2, item.AbilityLevel_2), (row.listAbilityId_3, item.AbilityLevel_3) }
        from id in part.Item1
        let ability = SkillTable.Instance.GetSkillAbilityItemData(id, part.Item2)
        where ability != null
        select ability;

    /// <summary>Whether a skill goes well with the stance of a boxer.</summary>
    public static bool IsActiveSynergy(IEnumerable<SkillSlotItem?> slots, int skillID) =>
        slots.FirstOrDefault(slot => slot?.SlotIdx == SkillTable.STANCE_SLOTIDX) is { } stance
        && SkillTable.Instance.IsLinkType(stance.EquippedSkillId, skillID);

    /// <summary>How a boxer with these skills stands.</summary>
    public static string GetIdleAnimation(IEnumerable<BaseSkillItem>? skills) =>
        skills?.Select(skill => SkillTable.Instance.GetIdleAnimationData(skill.Skill_ID)).FirstOrDefault(row => row is not null)?.Idle_Animation
        ?? DEFAULT_IDLE_NAME;

    static int LevelsOf(IReadOnlyDictionary<int, BaseSkillItem>? owned, Predicate<SkillItemData> chosen) =>
        owned?.Values.Where(skill => skill.data is { } row && chosen(row)).Sum(skill => skill.GetSkillTotalLevel()) ?? 0;
}
