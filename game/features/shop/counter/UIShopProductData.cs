namespace Game.Features.Shop.Counter;

/// <summary>What a card tells of its product. Name and notice are keys of the string table, the description is a text.</summary>
/// <param name="count">0 for things that are sold by the piece.</param>
/// <param name="left">How often the player may still buy it; none without a limit.</param>
/// <param name="owned">How many of it he has, for things that he keeps.</param>
/// <param name="runsUntil">The player has it until then, and may buy it again afterwards.</param>
/// <param name="grade">Of gear; 0 for everything else.</param>
/// <param name="kind">What sort of thing it is: a text.</param>
/// <param name="isLocked">The player must open its place first.</param>
/// <param name="rewards">What is in it, when that is more than its picture shows.</param>
/// <param name="places">Of a package of one's own: what is in it anyway, and what the buyer chooses.</param>
/// <param name="productBoxID">Whose odds the player may look up; 0 for none.</param>
/// <param name="expiredTime">When the offer ends, or when there is more of it.</param>
/// <param name="after">What has to come first: a text and what stands in it.</param>
/// <param name="sale">Percent that it is cheaper than by itself.</param>
/// <param name="hasInfo">There is more to say of it than a card can, though nothing is in it.</param>
/// <param name="isOwned">The player has it, and needs it only once.</param>
public sealed record UIShopProductData(
    string icon, string name, string desc, int count, string notice = "", int? left = null, int? owned = null, DateTime? runsUntil = null,
    int grade = 0, string kind = "", bool isLocked = false, IReadOnlyList<RewardItem>? rewards = null, IReadOnlyList<CustomPackageData>? places = null,
    int productBoxID = 0, DateTime? expiredTime = null, (string text, object value)? after = null, int sale = 0, bool hasInfo = false, bool isOwned = false)
{
    /// <summary>Something opens that tells more.</summary>
    public bool HasInfo => hasInfo || rewards != null || places != null || productBoxID != 0;

    /// <summary>Said of what stands for a while.</summary>
    public const string Ends = "Shop_Ends";

    public const string SCENE_SHOP_ROTATION_PRODUCT_CLOSE = "Scene_Shop_RotationProduct_Close";
    const string POSSESSION_LABEL_KEY = "Popup_IntensiveTraining_MembershipItem_Amount";

    /// <summary>How much there is of it, or how long, for whom that is known: a text and what stands in it.</summary>
    public (string text, object value)? Stock => this switch
    {
        { runsUntil: { } end } => ("Popup_TimeBox_Left", CommonUtil.GetRemainTime(end).ToString(length: 2)),
        { after: { } condition } => condition,
        { IsOver: true } => (SCENE_SHOP_ROTATION_PRODUCT_CLOSE, 0),
        { left: { } pieces } when expiredTime == null || pieces != 1 => ("Scene_InApp_RemainSaleCount", Math.Max(0, pieces)),
        // Narrow cards break the line before a time, not in it.
        { expiredTime: { } last } => (Ends, CommonUtil.GetRemainTime(last).ToString(length: 2).Replace(' ', '\u00A0')),
        { owned: { } mine } => (POSSESSION_LABEL_KEY, mine),
        _ => null,
    };

    /// <summary>How many he has, where <see cref="Stock"/> tells how many are left; else empty. Only the large sheet has room for both.</summary>
    public string AlsoOwned => this is { left: not null, owned: { } mine } ? StringTable.Instance.Format(POSSESSION_LABEL_KEY, mine) ?? "" : "";

    public bool IsSoldOut => this is { left: < 1 } or { runsUntil: not null } or { after: not null } or { IsOver: true } or { isOwned: true };

    /// <summary>Key of what stands in place of the price of what can't be bought.</summary>
    public string WhyNot => this switch
    {
        { isOwned: true } => productBoxID == 0 ? "Shop_Owned" : "Shop_OwnedAll",
        { runsUntil: not null } => "Shop_Running",
        { after: not null } => "Shop_Next",
        { IsOver: true } => SCENE_SHOP_ROTATION_PRODUCT_CLOSE,
        _ => "Shop_SoldOut",
    };

    /// <summary>Said to whoever wants it all the same; empty for what can be bought.</summary>
    public string Reason => this switch
    {
        { IsSoldOut: false } => "",
        { isOwned: true } => StringTable.Instance.GetItem(productBoxID == 0 ? "Shop_Why_Owned" : "Shop_Why_OwnedAll"),
        { runsUntil: not null } => StringTable.Instance.GetItem("Shop_Why_Running"),
        { after: { } condition } => StringTable.Instance.Format(condition.text, condition.value) ?? "",
        { IsOver: true } => StringTable.Instance.GetItem(SCENE_SHOP_ROTATION_PRODUCT_CLOSE),
        { expiredTime: { } next } => StringTable.Instance.Format("Popup_InappSaleLimit_MonthBeginningReset_Desc", CommonUtil.GetRemainTime(next).ToString(length: 2)) ?? "",
        _ => StringTable.Instance.GetItem("Popup_InappSaleLimit_NoReset_Desc"),
    };

    /// <summary>The card changes by itself.</summary>
    public bool HasTime => runsUntil != null || expiredTime != null;

    bool IsOver => expiredTime is { } end && left != 0 && CommonUtil.IsExpired(end);
}
