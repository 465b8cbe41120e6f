namespace Game.Model;

public sealed partial class WealthAccountData
{
    /// <summary>How much the player has of a currency. Many lie in the inventory.</summary>
    public long GetWealthAmount(AssetType type) => type switch
    {
        AssetType.Money => money,
        AssetType.Cash => totalCash,
        AssetType.EnergyDrink => AccountDataManager.ConfigData?.CurrentStamina ?? 0,
        AssetType.StarDrink => rankerMatchPoint,
        AssetType.SCoin => SCoin,
        AssetType.GymPoint => GymPoint,
        AssetType.FriendPoint => friendPoint,
        AssetType.BossBattleTicket => BossBattleTicket,
        AssetType.OSPoint => PlayerWealth.option_change_point,
        AssetType.OVPoint => PlayerWealth.optionValue_change_point,
        AssetType.SkillPoint => AccountDataManager.UserData?.MainCharacterData is AccountCharacterData boxer ? boxer.GetSkillPoint() : 0,
        AssetType.LookChange => QuorinsInventory.GetItemCount(ConsumeType.GLOVE_CHOICE),
        _ => ItemOf(type) is not 0 and var item ? QuorinsInventory.GetItemCount(item) : 0,
    };

    /// <summary>The item that a currency is, 0 for one that is none.</summary>
    static int ItemOf(AssetType type)
    {
        var items = ConsumeItemTable.Instance;
        return type switch
        {
            AssetType.OCoin => items.GetOCointItemID,
            AssetType.GiftReceipt => items.GetGiftReceitItemID,
            AssetType.KCoin => items.GetKOutCoinItemID,
            AssetType.ClanCoin => items.GetClanCoinID,
            AssetType.OSTicket => items.GetOptionSelect_TicketID,
            AssetType.OVTicket => items.GetOptionGradeSelect_TicketID,
            AssetType.MasterCoin => items.GetMasterLeagueCoinID,
            AssetType.RivalLeagueTicket => items.GetRivalTicketID,
            AssetType.BioGearMileage => items.GetBioGearMileage,
            AssetType.SkillTimeTicket => items.GetSkillTimeItemID,
            _ => 0,
        };
    }

    /// <summary>Whether the player can pay a price, which is an item's when it names one.</summary>
    public bool CanPurchase(string priceType, long price, int priceItemId) => Held(priceType, priceItemId) >= price;

    /// <summary>How many times the price of an offer he has at least: the rest stays for what else makes him stronger.</summary>
    public const int Reserve = 2;

    /// <summary>Whether something that costs gold is worth offering as his way on.</summary>
    public bool PaysEasily(long gold, int reserve = Reserve) => reserve * gold <= money;

    long Held(string priceType, int priceItemId) => priceType switch
    {
        _ when priceItemId != 0 || priceType == RewardTypes.REWARD_ITEM => QuorinsInventory.GetItemCount(priceItemId),
        RewardTypes.REWARD_CASH => totalCash,
        RewardTypes.REWARD_GOLD => money,
        RewardTypes.REWARD_SCOIN => SCoin,
        RewardTypes.REWARD_GYM_POINT => GymPoint,
        RewardTypes.REWARD_FRIEND_POINT => friendPoint,
        RewardTypes.REWARD_RANKER_MATCH_POINT => rankerMatchPoint,
        RewardTypes.REWARD_BOSS_BATTLE_TICKET => BossBattleTicket,
        RewardTypes.REWARD_AP => AccountDataManager.ConfigData?.CurrentStamina ?? 0,
        _ => 0,
    };
}
