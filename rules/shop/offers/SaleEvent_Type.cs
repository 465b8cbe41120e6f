namespace Rules.Shop.Offers;

/// <summary>What can be cheaper for some days.</summary>
public enum SaleEvent_Type
{
    GearUpgrade_Coin = 1, GearOptionChange_Coin, GearOptionChange_OCoin, GearOptionValueChange_Gold,
    GearOptionValueChange_OCoin, Gym_TrainingPoint, Gym_Goods, Shop_Coin, Shop_Box, Gym_GoodsFix_Gold,
    IntensiveTraining_Gold, Subscription_Promotion, CombineUpgradeGear_Coin,
}
