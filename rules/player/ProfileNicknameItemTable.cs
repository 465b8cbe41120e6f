namespace Rules.Player;

/// <summary>The colours of a name.</summary>
public sealed class ProfileNicknameItemData : ShowItemData
{
    public string BaseColor = "";
    public bool GradientEnabled;

    /// <summary>The corners: left and right, top and bottom.</summary>
    public string GradientColorLT = "";
    public string GradientColorLB = "";
    public string GradientColorRT = "";
    public string GradientColorRB = "";
}

public sealed class ProfileNicknameItemContainer : TableContainer
{
    [Rows("ProfileNicknameItemData")] public List<ProfileNicknameItemData> items = [];
}

/// <summary>Colours for names.</summary>
public sealed class ProfileNicknameItemTable : BaseTable<int, ProfileNicknameItemData, ProfileNicknameItemContainer, ProfileNicknameItemTable>
{
    public ProfileNicknameItemData? GetProfileNicknameItemData(int ID) => Get(ID);

    protected override bool Build(StringBuilder message, ProfileNicknameItemContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.ItemID);
}
