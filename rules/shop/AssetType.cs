namespace Rules.Shop;

/// <summary>The currencies.</summary>
public enum AssetType
{
    Invalid = 0, Money, Cash, EnergyDrink, SkillPoint, StarDrink, OCoin, SCoin, LookChange, Wheel, GiftReceipt, GymPoint, KCoin,
    ClanCoin, OSPoint, OVPoint, OSTicket, OVTicket, MasterCoin, BossBattleTicket, RivalLeagueTicket, BioGearMileage,
    SkillTimeTicket, FriendPoint,
}
