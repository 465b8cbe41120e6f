namespace Game.UI.Widgets.Texts;

/// <summary>How players wish to be seen, by the items that come with their names in lists.</summary>
public static class UIProfileManagementExtension
{
    /// <summary>The colours of a name; none for 0 and whatever is no style.</summary>
    public static void ApplyNickNameStyle(this UILabelGradient? label, int itemID) =>
        label.OrNull()?.Show(ProfileNicknameItemTable.Instance.GetProfileNicknameItemData(itemID));

    /// <summary>The frame around a picture; none for 0 and whatever is no frame.</summary>
    public static void ApplyFrameStyle(this UIProfileIcon? icon, int itemID) =>
        icon.OrNull()?.SetFrameIcon(ProfileFrameItemTable.Instance.GetProfileFrameItemData(itemID)?.FrameImg ?? "");
}
