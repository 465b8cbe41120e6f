namespace Game.Model;

public sealed partial class WealthAccountData
{
    /// <summary>How much the player has of a currency. Many lie in the inventory.</summary>
    public long GetWealthAmount(AssetType type) => type switch
    {
        AssetType.OSPoint => PlayerWealth.option_change_point,
        AssetType.OVPoint => PlayerWealth.optionValue_change_point,
        AssetType.SkillPoint => AccountDataManager.UserData?.MainCharacterData is AccountCharacterData boxer ? boxer.GetSkillPoint() : 0,
        AssetType.LookChange => QuorinsInventory.GetItemCount(ConsumeType.GLOVE_CHOICE),
        _ => Held(KindOf(type)),
    };

    /// <summary>How prices name a currency: by its letter, or by the item that it is. Empty for what nothing is paid with.</summary>
    public static (string Letter, int Item) KindOf(AssetType type) => type switch
    {
        AssetType.Money => (RewardTypes.REWARD_GOLD, 0),
        AssetType.Cash => (RewardTypes.REWARD_CASH, 0),
        AssetType.EnergyDrink => (RewardTypes.REWARD_AP, 0),
        AssetType.StarDrink => (RewardTypes.REWARD_RANKER_MATCH_POINT, 0),
        AssetType.SCoin => (RewardTypes.REWARD_SCOIN, 0),
        AssetType.GymPoint => (RewardTypes.REWARD_GYM_POINT, 0),
        AssetType.FriendPoint => (RewardTypes.REWARD_FRIEND_POINT, 0),
        AssetType.BossBattleTicket => (RewardTypes.REWARD_BOSS_BATTLE_TICKET, 0),
        _ => ItemOf(type) is not 0 and var item ? (RewardTypes.REWARD_ITEM, item) : ("", 0),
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

    long Held((string Letter, int Item) kind) => Held(kind.Letter, kind.Item);

    /// <summary>How much he has of what a price names.</summary>
    public long Held(string priceType, int priceItemId) => priceType switch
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
