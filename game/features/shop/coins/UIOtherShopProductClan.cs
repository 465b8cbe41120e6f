namespace Game.Features.Shop.Coins;

/// <summary>Something for coins of the clan. What a sponsor makes takes some levels with him.</summary>
public sealed class UIOtherShopProductClan : UIOtherShopProductBase
{
    protected override string Lack => "FeedbackToast_NotEnoughCCoin";

    protected override (string, object)? Lock => Row is ClanShopData { unlock_level: > 0 } row && !IsSponsorLevelOver(row)
        ? ("Common_Label_ClanLvCondition", string.Format(CultureInfo.InvariantCulture, Text("Clan_Goods_Level"), Text(row.Unlock_Sponsor.NameKey()), row.unlock_level)) : base.Lock;

    static bool IsSponsorLevelOver(ClanShopData row) => ClanManager.instance.GetClanSponTypeToLevel(row.Unlock_Sponsor) >= row.unlock_level;
}
