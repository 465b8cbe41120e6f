namespace Rules.Formulas;

/// <summary>Sub options that keep their place while others are drawn again.</summary>
[Flags]
public enum GloveFixedOption
{
    None = 0,
    Option_1 = 1,
    Option_2 = 2,
    Option_3 = 4,
    Option_4 = 8,
}

public static partial class CommonLogicFunc
{
    public static int GetGearCurMaxUpgradeLevel(GearItem? gear) => gear is null ? 0 : GetGearCurMaxUpgradeLevel(gear.Rarity);

    /// <summary>The highest level of gear of a rarity. The two beyond the common scale count as eight steps.</summary>
    public static int GetGearCurMaxUpgradeLevel(int rarity)
    {
        var steps = (Rarity)rarity is Rarity.OverPower or Rarity.OmegaFusion ? 8 : rarity - 1;
        return (int)Strict(ConstantsType.GearDefaultMaxLV) + Math.Max(0, steps) * (int)Strict(ConstantsType.GearUpgradeAddMaxLV);
    }

    public static decimal GetGloveLevelUpBaseExp(GearItem targetGlove, GearItem materialGlove) =>
        (decimal)(GameCustomTable.Instance.GetGloveUpgradeExpRate(RowOf(targetGlove)) * GearUpgradeTable.Instance.GetUpgradeExp(targetGlove, materialGlove));

    /// <summary>Like kinds, staff, season and sponsors add to the experience, each its percent.</summary>
    public static decimal GetGloveLevelUpAddRate(GearItem targetGlove, GearItem materialGlove, bool staffbonus, int seasonBonus, int vipBonus)
    {
        var (target, material) = (RowOf(targetGlove), RowOf(materialGlove));
        var rate = 1m;
        if (target.mainOptionType == material.mainOptionType)
            rate += (int)Strict(ConstantsType.SameTypeExpBonus) * 0.01m;
        if (target.UniqueUpgradeID == material.UniqueUpgradeID)
            rate += (int)Strict(ConstantsType.UniqueUpgradeIDExpBonus) * 0.01m;
        rate += (decimal)GearUpgradeTable.Instance.GetAddRate((int)material.premiumGear);
        if (staffbonus)
            rate += (int)Strict(ConstantsType.StaffIncreaseUpgradeEffectValue) * 0.01m;
        return rate + Math.Max(seasonBonus, 0) * 0.01m + Math.Max(vipBonus, 0) * 0.01m;
    }

    /// <summary>What a piece becomes with so much more experience. A level takes the same each time; at the last one it stays full.</summary>
    public static (byte level, byte exp) CalcGloveLevelUp(GearItem targetGlove, decimal gained)
    {
        var (step, last) = ((int)Strict(ConstantsType.GloveUpgradeMaxExp), GetGearCurMaxUpgradeLevel(targetGlove));
        var total = Math.Min(targetGlove.level * (long)step + targetGlove.Exp + (long)gained, (long)last * step);
        return total >= (long)last * step ? ((byte)last, (byte)step) : ((byte)(total / step), (byte)(total % step));
    }

    public static decimal GetGloveLevelUpExp(GearItem targetGlove, GearItem materialGlove, bool staffbonus, int seasonBonus, int vipBonus) =>
        MathExt.RoundUp(GetGloveLevelUpBaseExp(targetGlove, materialGlove) * GetGloveLevelUpAddRate(targetGlove, materialGlove, staffbonus, seasonBonus, vipBonus));

    /// <summary>The gold for using a material. Its first option that makes this cheaper counts.</summary>
    public static decimal GetGloveLevelUpPrice(GearItem targetGlove, GearItem materialGlove)
    {
        decimal price = GearUpgradeTable.Instance.GetUpgradePrice(targetGlove, materialGlove);
        var bonus = materialGlove.Options.Find(option => option?.Type == GearOptionType.GLOVE_LEVELUP_PRICE_BONUS);
        return bonus is null ? price : price - price * bonus.GetValueFromLevelIndex(materialGlove.level) * 0.01m;
    }

    public static decimal GetGloveLevelUpPrice(GearItem targetGlove, params IEnumerable<GearItem> materialGloves) =>
        materialGloves.Sum(material => GetGloveLevelUpPrice(targetGlove, material));

    public static int CalcGearCombinePrice(int materialRarity) =>
        PriceOfRarity(ConstantsType.DefaultCombinePrice, ConstantsType.RarityCombinePriceUpHandler, materialRarity);

    public static int CalcGearCombinePrice(GearItem? target, GearItem? material) =>
        CalcGearCombinePrice((material ?? throw new ArgumentNullException(nameof(material))).Rarity);

    public static int GetGearGradeUpPrice(GearItemData targetGloveData) =>
        PriceOfRarity(ConstantsType.DefaultGradeUpPrice, ConstantsType.RarityGradeUpPriceUpHandler, targetGloveData.rarity);

    public static int GetGloveSellCost(GearItem? targetGlove, GearItemData targetGloveData) => targetGloveData.SellPrice;

    /// <summary>The coins of a clan for gear that a member gives away: a share of its price in gold.</summary>
    public static int GetClanDonationCoins(GearItem gear) =>
        gear.GearItemData is { } row ? (int)(GetGloveSellCost(gear, row) * GameCustomTable.Instance.GetGloveToBlackGoldRate()) : 0;

    /// <summary>The coins that gear leaves when it is taken apart: some for each option of the highest grade.</summary>
    public static int GetGearDismantleCount(GearItem targetGear, GearItemData targetGearItemData) =>
        targetGear.Options.Count(option => option?.IsMaxRarity == true) * (ChangeOf(targetGear, targetGearItemData)?.Dismantle_OCoin ?? 0);

    /// <summary>Each option that keeps its place makes the change dearer by three times the price. Beyond all grades it costs as much as in the last one.</summary>
    public static int GetGloveOptionChangeCost(GearItemData targetGloveData, bool isRetry, GloveFixedOption fixedOption)
    {
        var kept = EnumUtil<GloveFixedOption>.Instance.EnumValues.Count(option => option != GloveFixedOption.None && fixedOption.HasFlag(option));
        return (int)(ByName($"{(isRetry ? "Retry" : "")}GloveOptionChange_Rarity_{Math.Min(targetGloveData.rarity, (int)Rarity.Max)}") * (3 * kept + 1));
    }

    /// <summary>The stat levels that a glove gives.</summary>
    public static int GetMainGloveStat(GearItem? mainGlove)
    {
        var sum = 0;
        foreach (var option in mainGlove?.Options ?? [])
        {
            if (option is { Type: GearOptionType.STAT_LEVEL, paramInt: not null })
                sum += Math.Max(0, option.GetValueFromLevelIndex(mainGlove!.GetOptionLevelIndex(option)));
        }

        return sum;
    }

    static GearItemData RowOf(GearItem gear) => gear.GearItemData ?? throw new KeyNotFoundException($"GearItemTable lacks {gear.id}");

    static int PriceOfRarity(ConstantsType price, ConstantsType growth, int rarity) => (int)(Lenient(price) * (Lenient(growth) * (rarity - 1) + 1));

    static GearOptionChange? ChangeOf(GearItem gear, GearItemData row) =>
        GearOptionChangeTable.ListOf(row.premiumGear)?.Find(change => change.Gear_Grade == gear.Rarity);
}
