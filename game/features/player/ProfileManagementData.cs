namespace Game.Features.Player;

/// <summary>Something for the profile: a picture, a frame around it, or a style of the name.</summary>
public abstract class ProfileManagementDataBase
{
    protected ProfileManagementDataBase(int itemID, GameItemCategory category, int order, string nameKey, string descKey) =>
        (ItemID, Category, Order, NameKey, DescKey) = (itemID, category, order, nameKey, descKey);

    public int ItemID { get; }

    public GameItemCategory Category { get; }

    public int Order { get; }

    public string NameKey { get; }

    /// <summary>How it can be had.</summary>
    public string DescKey { get; }

    public bool IsOwn { get; protected set; }

    /// <summary>The player shows it.</summary>
    public bool IsEquiped { get; protected set; }

    protected static PlayerAccountData? Player => AccountDataManager.UserData;

    public virtual void UpdateOwnState() => IsOwn = QuorinsInventory.IsOwnItem(ItemID);

    public abstract void UpdateEquipState();

    /// <summary>Draws it, where the widget can show such a thing.</summary>
    public abstract void ApplyWidget(Widget wg);
}

public sealed class ProfileManagementDataProfile(ProfileItemData row)
    : ProfileManagementDataBase(row.itemID, GameItemCategory.PROFILE, row.Order, row.ImgName, row.AcquireDesc)
{
    public string IconName => row.Img;

    /// <summary>What the server keeps with the player who shows it.</summary>
    public string URL => row.ImgUrl;

    public bool IsDefault => row.GiveDefault;

    public string PurchaceType => row.PurchaceType;

    public int PriceValue => row.PriceValue;

    public bool IsForSale => !IsOwn && PurchaceType is not ("" or RewardTypes.REWARD_NONE);

    public override void UpdateOwnState() => IsOwn = IsDefault || QuorinsInventory.IsOwnItem(ItemID);

    public override void UpdateEquipState() => IsEquiped = Player is { Thumnail_URL: { Length: > 0 } shown } && (shown == IconName || shown == URL);

    public override void ApplyWidget(Widget wg) => (wg as UISprite).SetSprite(IconName);
}

public sealed class ProfileManagementDataFrame(ProfileFrameItemData row)
    : ProfileManagementDataBase(row.ItemID, GameItemCategory.FRAME, row.Order, row.Name, row.Desc)
{
    public string IconName => row.FrameImg;

    public override void UpdateEquipState() => IsEquiped = Player?.ProfileFrameIDX == ItemID;

    public override void ApplyWidget(Widget wg) => (wg as UISprite).SetSprite(IconName);
}

public sealed class ProfileManagementDataNickName(ProfileNicknameItemData row)
    : ProfileManagementDataBase(row.ItemID, GameItemCategory.NICKNAME, row.Order, row.Name, row.Desc)
{
    public override void UpdateEquipState() => IsEquiped = Player?.ProfileNickNameIDX == ItemID;

    public override void ApplyWidget(Widget wg) => (wg as UILabelGradient)?.Show(row);
}
