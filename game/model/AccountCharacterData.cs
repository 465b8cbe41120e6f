namespace Game.Model;

/// <summary>A boxer of the player, with what they learned and can still learn.</summary>
public sealed class AccountCharacterData(PlayerAccountData owner, PresetChacterInfo preset) : BaseCharacterData(owner, preset)
{
    public string Name => StringTable.Instance.GetItem($"Common_FACE_Name_{ID}");
    public string IconName => CharacterTable.Instance.GetSelectableCommonData(ID)?.Common_Image ?? "";

    public bool IsEquipCostume(int itemId) => EquippedCostumeDict.Values.Any(item => item.id == itemId);

    /// <summary>Points not spent yet.</summary>
    public int GetSkillPoint() => PresetData.skillpoint;

    /// <summary>Points spent on skills and on the levels of their abilities.</summary>
    public int GetUseSkillPoint() => OwnedSkillDict.Values.Where(skill => IsUnlockSkill(skill.Skill_ID)).Sum(SkillUtility.PointsIn);

    public int GetTotalSkillPoint() => GetSkillPoint() + GetUseSkillPoint();

    /// <summary>Takes a skill, in place of the same one at another level.</summary>
    public void AddOwnedSkill(SkillItem skill) => OwnedSkillDict[skill.Skill_ID] = skill;

    /// <summary>Whether enough was learned before, or the player's level is high enough for a skill that begins a branch.</summary>
    public bool IsUnlockSkill(int id) =>
        SkillTable.Instance.Get(id) is { } row && SkillUtility.IsUnlocked(row, Owner!.Level, OwnedSkillDict);

    /// <summary>The first slot that the boxer can still get; none when all are there.</summary>
    public SkillSlotItemData? GetPurchasableSlot() =>
        SkillTable.Instance.Slots.Find(row => row.IsShow && !EquippedSkillSlotDict.ContainsKey(row.SlotIdx));

    /// <summary>Where a skill would go: stances have a slot of their own.</summary>
    public SkillSlotItem? FindSkillSlotToEquip(BaseSkillItem skill) => skill.data?.Skill_Type == SkillType.STANCE
        ? GetEquippedSkillSlot(SkillTable.STANCE_SLOTIDX)
        : GetEquippedSkillSlots().Find(slot => slot.SlotIdx > SkillTable.STANCE_SLOTIDX && slot.EquippedSkillId == SkillSlotItem.Empty);

    /// <summary>What he knows and doesn't take into the ring, though a place for it is free.</summary>
    public IEnumerable<BaseSkillItem> UnusedSkills => OwnedSkillDict.Values.Where(skill =>
        skill.data is { Skill_Type: SkillType.ACTIVE or SkillType.STANCE } && !IsEquippedSkill(skill.Skill_ID) && FindSkillSlotToEquip(skill) is { EquippedSkillId: SkillSlotItem.Empty });
}
