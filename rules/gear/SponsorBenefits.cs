namespace Rules.Gear;

/// <summary>What the sponsor of a brand adds for a player who impressed him.</summary>
public static class SponsorBenefits
{
    /// <summary>In percent.</summary>
    public static int Of(PlayerVip? vip, GearBrandType brand, eBenefitType type) =>
        vip != null && VipTable.Instance.GetVipDataByGearBrandType(brand) is { } row && vip.GetLevel(row.VIPID) is > 0 and var level
            ? VipTable.Instance.GetVipBenefitValue(row.VIPID, level, type) : 0;

    public static long SellPrice(GearItem gear, PlayerVip? vip) => Raised(CommonLogicFunc.GetGloveSellCost(gear, gear.GearItemData!), gear, vip, eBenefitType.SellPriceUp);

    /// <summary>The coins that it leaves when it is taken apart.</summary>
    public static int DismantleCoins(GearItem gear, PlayerVip? vip) => (int)Raised(CommonLogicFunc.GetGearDismantleCount(gear, gear.GearItemData!), gear, vip, eBenefitType.DismantleUp);

    static long Raised(long amount, GearItem gear, PlayerVip? vip, eBenefitType type) => amount * (100 + Of(vip, gear.BrandType, type)) / 100;
}
