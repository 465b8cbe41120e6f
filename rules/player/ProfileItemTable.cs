namespace Rules.Player;

/// <summary>A picture for the profile.</summary>
public sealed class ProfileItemData : GameItemData
{
    public int Order;

    /// <summary>The sprite; pictures that only the server knows have none.</summary>
    public string Img = "";
    public string ImgName = "";
    public string AcquireDesc = "";
    public string PurchaceType = "";
    public int PriceValue;

    /// <summary>Every player has it.</summary>
    public bool GiveDefault;

    /// <summary>How the server stores the picture with a player.</summary>
    public string ImgUrl = "";
    [Column("Show")] public string ShowText = "";

    public int profileID => itemID;

    public bool IsVisible => ShowText == "true";

    public override GameItemCategory category => GameItemCategory.PROFILE;
}

/// <summary>A picture that the server knows.</summary>
public sealed class ProfileImageInfoData
{
    [JsonAttrib] public int ItemID { get; set; }
    [JsonAttrib] public string ImgUrl { get; set; } = "";
}

[Root("ProfileImageTable")]
public sealed class ProfileItemContainer : TableContainer
{
    [Rows("ProfileImg", "Data")] public List<ProfileItemData> items = [];
}

/// <summary>Pictures for profiles, and which built-in picture stands for an address.</summary>
public sealed class ProfileItemTable : BaseTable<int, ProfileItemData, ProfileItemContainer, ProfileItemTable>
{
    public ProfileItemData? GetProfileImageData(int profileID) => Get(profileID);

    /// <summary>Adds pictures of the server that the table lacks.</summary>
    public void UpdateProfileItemDataDictionary(List<ProfileImageInfoData>? imageInfoDataList)
    {
        foreach (var picture in imageInfoDataList ?? [])
            Items.TryAdd(picture.ItemID, new ProfileItemData { itemID = picture.ItemID, ImgUrl = picture.ImgUrl });
    }

    /// <summary>The built-in picture of an address; the address itself when there is none.</summary>
    public string ParsingUrl2Path(string url) =>
        Items.Values.FirstOrDefault(row => row.ImgUrl == url) is { Img.Length: > 0 } row ? row.Img : url;

    public string ParsingPath2Url(string Path) =>
        Items.Values.FirstOrDefault(row => row.Img == Path) is { ImgUrl.Length: > 0 } row ? row.ImgUrl : Path;

    protected override bool Build(StringBuilder message, ProfileItemContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.itemID);
}
