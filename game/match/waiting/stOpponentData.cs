namespace Game.Match.Waiting;

/// <summary>A side of the match that comes.</summary>
public enum OpponentType
{
    Player, Target,
}

/// <summary>All that the waiting room shows of one side: who he is, and what he brings into the ring.</summary>
/// <param name="owner">Whom the rest was read from.</param>
/// <param name="charId">The boxer whom he sends.</param>
public sealed record stOpponentData(BasePlayerData owner, int charId, OpponentType type)
{
    public string name => owner.Name;
    public string url => owner.Thumnail_URL;

    /// <summary>Empty where nobody knows it.</summary>
    public string country => owner.Country;
    public long memberIdx => owner.MemberIDX;
    public int ProfileFrameIdx => owner.ProfileFrameIDX;
    public int ProfileNickNameIdx => owner.ProfileNickNameIDX;

    /// <summary>His star points.</summary>
    public long trophy => owner.LeaderScore;

    public BaseCharacterData? boxer => owner.GetCharacterDataByCharacterID(charId);

    /// <summary>The one that he boxes with.</summary>
    public GearItem? mainGlove => boxer?.MainGlove;

    /// <summary>In the order of their places; empty ones have none.</summary>
    public List<GearItem?> allGears => [.. gloves, .. armor];
    public List<GearItem?> gloves => GearAt(GearSlotType.GLOVE_SLOT1, GearSlotType.GLOVE_SLOT2, GearSlotType.GLOVE_SLOT3);
    public List<GearItem?> armor => GearAt(GearSlotType.ARMOR_SLOT1, GearSlotType.ARMOR_SLOT2);

    /// <summary>The whole set that he wears.</summary>
    public GearSetItem? gearSet => GearSetTable.Instance.GetGearSet(allGears, charId);

    /// <summary>What he can do, his stance first.</summary>
    public List<BaseSkillItem> skills => boxer == null
        ? []
        : [.. boxer.OwnedSkillDict.Values.OrderBy(skill => !SkillExtension.IsStanceSkill(skill.Skill_ID))];
    public List<SkillSlotItem> skillSlots => boxer?.GetEquippedSkillSlots() ?? [];
    public List<BioInfo> bioslot => [.. owner.BioGearInfoList.Where(chip => chip.equip_character_id == charId)];

    /// <summary>Who backs him.</summary>
    public EquppiedVIP? equippedVip => boxer?.Sponsor;

    /// <summary>The form that sparring brought him into; 0 for none.</summary>
    public int SparringBuffIdx => boxer?.PresetData.SPR_Buff_ID ?? 0;
    public DateTime SparringBuffTime => boxer?.PresetData.SPR_Buff_expired_date ?? default;

    List<GearItem?> GearAt(params GearSlotType[] slots) => [.. slots.Select(slot => boxer?.GetEquippedGearItem(slot))];
}
