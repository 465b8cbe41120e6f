namespace Game.UI.Framework.Display;

public static partial class TessalyExtension
{
    public static string GetPriceIconName(this eMoneyType type) => type switch
    {
        eMoneyType.Star => "top_gold",
        eMoneyType.Gold => "top_money",
        eMoneyType.BlackGold => "ZRH_ClanGUI_ico_BlackGold",
        eMoneyType.Spirit => "ZRH_ClanGUI_ico_FightPoint",
        _ => "",
    };

    /// <param name="priceType">"C" or "G"; others have no icon here.</param>
    public static string GetPriceIconName(string priceType) => priceType switch
    {
        RewardTypes.REWARD_CASH => eMoneyType.Star.GetPriceIconName(),
        RewardTypes.REWARD_GOLD => eMoneyType.Gold.GetPriceIconName(),
        _ => "",
    };

    public static string GetPriceIconName(this ShopItemData shopItem) => GetPriceIconName(shopItem.priceType);

    /// <summary>What the player holds of a price. An item wins over the letter.</summary>
    public static long GetMoney(string priceType, int priceItemId) => AccountDataManager.WealthData?.Held(priceType, priceItemId) ?? 0;

    public static long GetMoney(bool isCash) => GetMoney(isCash ? RewardTypes.REWARD_CASH : RewardTypes.REWARD_GOLD, 0);
}
