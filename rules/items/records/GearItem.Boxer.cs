namespace Rules.Items.Records;

/// <summary>What a piece of gear is worth to a boxer: sponsors lift gear of their brand, opened potentials add options.</summary>
public sealed partial class GearItem : IComparable<GearItem>
{
    readonly Dictionary<int, byte> _brandLevels = [];

    /// <summary>The opened potentials that work on this piece.</summary>
    public List<int> gearPotentialGroupIDList { get; private set; } = [];
    public byte activeGearPotentialCount => (byte)gearPotentialGroupIDList.Count;

    /// <summary>Made for a mega punch, which grows with it.</summary>
    public bool isMegapunchGear => MainOption is { paramInt: not null, Type: GearOptionType.MEGAPUNCH_SKILL };

    /// <summary>The mega punch that the glove brings, none for other gear.</summary>
    public MegaPunchSkillItem? GetMegapunchSkillItem(int charId)
    {
        if (Options.Find(own => own is { paramInt: not null, Type: GearOptionType.MEGAPUNCH_SKILL }) is not { paramInt: { } skillId } option)
            return null;

        var skill = new MegaPunchSkillItem();
        skill.Set(skillId, option.GetValueFromLevelIndex(GetOptionLevelIndex(option, charId)), option.GetOptionValueMaxLevel());
        return skill;
    }

    /// <summary>The levels that a boxer's sponsor adds, 0 for none.</summary>
    public byte GetBrandLevel(int charId) => _brandLevels.GetValueOrDefault(charId);

    public byte GetTotalLevel(int charId) => (byte)(level + GetBrandLevel(charId));

    public void ApplyVipData(int charId, VipInfo? vipInfo) =>
        ApplyVipData(charId, vipInfo?.data?.GearBrand ?? GearBrandType.None, vipInfo?.data == null ? 0 : vipInfo.Level);

    /// <summary>Gear of another brand gets nothing.</summary>
    public void ApplyVipData(int charId, GearBrandType brandType, int level) =>
        _brandLevels[charId] = brandType == BrandType ? (byte)Math.Clamp(level, 0, byte.MaxValue) : (byte)0;

    /// <summary>Lets a boxer's sponsor lift the piece, by what the sponsor's level gives.</summary>
    public void ApplySponsor(int charId, EquppiedVIP? sponsor) => ApplyVipData(charId,
        VipTable.Instance.GetVipData(sponsor?.VIPID ?? 0)?.GearBrand ?? GearBrandType.None,
        VipTable.Instance.GetVipBenefitValue(sponsor?.VIPID ?? 0, sponsor?.VIPLevel ?? 0, eBenefitType.GearLvUP));

    /// <summary>
    /// Works out which potentials reach this piece. One names its group of options; another is earned by the design of the gear and
    /// opens a group for it.
    /// </summary>
    public void ApplyGearPotential(IEnumerable<GearPotentialInfo?>? infoList)
    {
        gearPotentialGroupIDList.Clear();
        foreach (var info in infoList ?? [])
        {
            if (info == null || GearItemData == null)
                continue;

            gearPotentialGroupIDList.AddRange(
                PotentialPowerOptionGroupTable.Instance.GetPotentialPowerOptionGroupDataList(info.id) is { } rows
                    ? rows.Where(row => row.GearUniqueID == UniqueUpgradeID).Select(_ => info.id)
                    : (GearOptionUnlockConditionTable.Instance.GetGearOptionUnlockConditionDatas(UniqueUpgradeID) ?? [])
                        .Where(row => row.IndividualPotentialID == info.id).Select(row => row.PotentialPowerIDMatch));
        }
    }

    public GearItem Clone()
    {
        var copy = new GearItem
        {
            id = id, Exp = Exp, level = level, sn = sn, NotMaterial = NotMaterial, ChangedId = ChangedId,
            Option1_Lock = Option1_Lock, Option2_Lock = Option2_Lock, Option3_Lock = Option3_Lock, Option4_Lock = Option4_Lock,
            Option5_Lock = Option5_Lock, gearPotentialGroupIDList = [.. gearPotentialGroupIDList],
        };
        optionIds.CopyTo(copy.optionIds, 0);
        optionLevels.CopyTo(copy.optionLevels, 0);
        foreach (var (charId, brandLevel) in _brandLevels)
            copy._brandLevels[charId] = brandLevel;

        return copy;
    }

    /// <summary>By rarity, then level, then experience.</summary>
    public int CompareTo(GearItem? other) => other == null ? 0 : (Rarity, level, Exp).CompareTo((other.Rarity, other.level, other.Exp));

    public override string ToString() =>
        $"sn : {sn}\nid : {id}\nlevel : {level}\nupgrade_bonus : {Exp}\nMainOptionID : {MainOption_ID}";
}
