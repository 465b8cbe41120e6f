namespace Rules.Training.Sponsors;

/// <summary>What the sponsor of a brand adds to the worth of its gear.</summary>
public static class SponsorBenefits
{
    /// <summary>Gold.</summary>
    public static long SellPrice(GearItem gear, PlayerVip? vip)
    {
        var price = CommonLogicFunc.GetGloveSellCost(gear, gear.GearItemData!);
        return price + GetAddedSellCost(price, new(vip), gear);
    }

    /// <summary>The coins that gear leaves when it is taken apart. A sponsor's share of one piece is mostly less than a coin, so that of all his pieces is counted together.</summary>
    public static int DismantleCoins(IEnumerable<GearItem> gears, PlayerVip? vip)
    {
        var sponsors = new UserSponsorOptionGroup(vip);
        return gears.GroupBy(gear => gear.BrandType).Sum(brand =>
        {
            var coins = brand.Sum(gear => CommonLogicFunc.GetGearDismantleCount(gear, gear.GearItemData!));
            return coins + GetAddedDismantleOCoin(coins, sponsors, brand.First());
        });
    }

    /// <summary>Points that a clan counts for it.</summary>
    public static int HappyPoints(GearItem gear, PlayerVip? vip)
    {
        var points = gear.GearItemData!.HappyPointValue;
        return points + GetAddedHappyPoint(points, new(vip), gear);
    }

    /// <summary>In the player's favour.</summary>
    public static long GetAddedSellCost(long baseValue, UserSponsorOptionGroup group, GearItem gear) =>
        (baseValue * group.OptionDataOf(gear.BrandType).sellPriceUp + 99) / 100;

    /// <summary>Only whole coins.</summary>
    public static int GetAddedDismantleOCoin(int baseValue, UserSponsorOptionGroup group, GearItem gear) =>
        baseValue * group.OptionDataOf(gear.BrandType).dismantleUp / 100;

    /// <summary>In the player's favour.</summary>
    public static int GetAddedHappyPoint(int baseValue, UserSponsorOptionGroup group, GearItem gear) =>
        (baseValue * group.OptionDataOf(gear.BrandType).clanDonationUp + 99) / 100;
}
