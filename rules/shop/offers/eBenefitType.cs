namespace Rules.Shop.Offers;

/// <summary>What a sponsor makes better or cheaper.</summary>
public enum eBenefitType
{
    GearLvUP, OptionChance, GearGrowthUp, SellPriceUp, DismantleUp, ClanDonationUp,
}
