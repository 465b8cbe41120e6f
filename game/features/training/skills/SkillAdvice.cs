namespace Game.Features.Training.Skills;

/// <summary>What a boxer's skill points are best spent on: for players who don't want to compare.</summary>
public static class SkillAdvice
{
    /// <summary>
    /// Something new for a free place, else the level that costs least of what he takes into the ring, else anything that he can learn. None while his
    /// points pay for nothing.
    /// </summary>
    public static SkillItemData? Next(AccountCharacterData boxer)
    {
        if (ForFreePlace(boxer) is { } fresh)
            return fresh;

        var points = boxer.GetSkillPoint();
        return boxer.GetEquippedSkills().Where(skill => PriceOfLevel(skill) <= points).MinBy(PriceOfLevel)?.data ?? Learnable(boxer).FirstOrDefault();
    }

    /// <summary>Something new that his points pay for, while he has a place for it.</summary>
    public static SkillItemData? ForFreePlace(AccountCharacterData boxer) =>
        boxer.GetEquippedSkillSlots().Exists(slot => slot.SlotIdx > SkillTable.STANCE_SLOTIDX && slot.EquippedSkillId == SkillSlotItem.Empty)
            ? Learnable(boxer).Find(row => row.Skill_Type == SkillType.ACTIVE) : null;

    /// <summary>What he would take along if he had one more place: something that he knows, else something that his points pay for. A place for nothing helps nobody.</summary>
    public static SkillItemData? ForNewPlace(AccountCharacterData boxer) =>
        boxer.OwnedSkillDict.Values.FirstOrDefault(skill => skill.data is { Skill_Type: SkillType.ACTIVE } && !boxer.IsEquippedSkill(skill.Skill_ID))?.data
        ?? Learnable(boxer).Find(row => row.Skill_Type == SkillType.ACTIVE);

    static List<SkillItemData> Learnable(AccountCharacterData boxer) => SkillTable.Instance.Skills.FindAll(row => SkillUtility.IsForPlayers(row)
        && row.PurchasePriceValue <= boxer.GetSkillPoint() && boxer.GetOwnedSkill(row.Skill_ID) == null && boxer.IsUnlockSkill(row.Skill_ID));

    /// <summary>Points for the level that the sheet plans first; none at the top, or while he is learning some.</summary>
    static int? PriceOfLevel(BaseSkillItem skill)
    {
        if (skill.data is not { } row || skill is SkillItem { IsLearning: true })
            return null;

        int[] levels = [.. row.Abilities.Select(skill.GetAbilityLevel)];
        var next = Enumerable.Range(0, levels.Length).Where(i => row.GetAbilityData(i + 1) is { } steps && levels[i] < steps.Count - 1).OrderBy(i => levels[i]).ToList();
        return next.Count == 0 ? null : SkillUtility.Steps(row, levels, [.. levels.Select((_, i) => i == next[0] ? 1 : 0)]).Sum(step => step.UpgradePriceValue);
    }
}
