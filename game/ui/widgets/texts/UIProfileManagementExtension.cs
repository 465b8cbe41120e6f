namespace Game.UI.Widgets.Texts;

/// <summary>How players wish to be seen, by the items that come with their names in lists.</summary>
public static class UIProfileManagementExtension
{
    public static void ApplyNickNameStyle(this UILabelGradient? label, int itemID)
    {
        if (label.OrNull() is { } name)
            ProfileManagementManager.Instance.ApplyNickNameStyle(itemID, name);
    }

    public static void ApplyFrameStyle(this UIProfileIcon? icon, int itemID)
    {
        if (icon.OrNull() is { } picture)
            ProfileManagementManager.Instance.ApplyFrameStyle(itemID, picture);
    }
}
