namespace Game.Features.Player;

/// <summary>Something for the profile: a picture, a frame around it, or a style of the name.</summary>
public abstract class ProfileManagementDataBase(int itemID, GameItemCategory category, int order, string nameKey, string descKey)
{
    public int ItemID => itemID;

    public GameItemCategory Category => category;

    public int Order => order;

    public string NameKey => nameKey;

    /// <summary>How it can be had.</summary>
    public string DescKey => descKey;

    public virtual bool IsOwn => QuorinsInventory.IsOwnItem(itemID);

    /// <summary>The player shows it.</summary>
    public abstract bool IsEquiped { get; }

    protected static PlayerAccountData? Player => AccountDataManager.UserData;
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

    public override bool IsOwn => IsDefault || base.IsOwn;

    public override bool IsEquiped => Player is { Thumnail_URL: { Length: > 0 } shown } && (shown == IconName || shown == URL);
}

public sealed class ProfileManagementDataFrame(ProfileFrameItemData row)
    : ProfileManagementDataBase(row.ItemID, GameItemCategory.FRAME, row.Order, row.Name, row.Desc)
{
    public string IconName => row.FrameImg;

    public override bool IsEquiped => Player?.ProfileFrameIDX == ItemID;
}

public sealed class ProfileManagementDataNickName(ProfileNicknameItemData row)
    : ProfileManagementDataBase(row.ItemID, GameItemCategory.NICKNAME, row.Order, row.Name, row.Desc)
{
    public override bool IsEquiped => Player?.ProfileNickNameIDX == ItemID;
}

/// <summary>No frame, or a name in the colour of the screen.</summary>
public sealed class ProfileManagementDataNone(GameItemCategory category, string nameKey, string descKey) : ProfileManagementDataBase(0, category, 0, nameKey, descKey)
{
    public static readonly ProfileManagementDataNone
        Frame = new(GameItemCategory.FRAME, "Common_ProfileFrameName_DefaultItem", "Common_ProfileFrameDesc_DefaultItem"),
        NickName = new(GameItemCategory.NICKNAME, "Common_ProfileNicknameName_DefaultItem", "Common_ProfileNicknameDesc_DefaultItem");

    public override bool IsOwn => true;

    public override bool IsEquiped => this == Frame
        ? ProfileManagementManager.Instance.EQUIPED_FRAME_ITEM_INDEX == 0
        : ProfileManagementManager.Instance.EQUIPED_NICKNAME_ITEM_INDEX == 0;
}
