namespace Velmora.UI;

/// <summary>Puts pictures onto sprites by name. A name that nobody drew leaves the picture as it was.</summary>
public static class UISpriteExtension
{
    /// <summary>True when there is such a picture.</summary>
    public static bool SetSprite(this UISprite? sprite, string? spriteName)
    {
        if (sprite == null || string.IsNullOrEmpty(spriteName) || Atlas.Find(spriteName) == null)
            return false;
        sprite.spriteName = spriteName;
        return true;
    }

    public static void Set(this UISprite? sprite, string? name)
    {
        if (sprite != null && !string.IsNullOrEmpty(name))
            sprite.spriteName = name;
    }

    public static bool Exist(this UISprite? sprite, string? spriteName) => sprite?.atlas?.Has(spriteName ?? "") ?? false;

    /// <summary>Shows the icon of a reward. One without an icon hides the sprite, and whoever owns it shows it again.</summary>
    public static void SetRewardItemSprite(this UISprite? sprite, RewardItem? item)
    {
        if (sprite == null)
            return;

        var name = item == null ? "" : item.TYPE switch
        {
            RewardTypes.REWARD_ITEM or RewardTypes.REWARD_PROFILE => GetStriteName_GameItem(item),
            RewardTypes.REWARD_GEAR_SELECT => GearSelectTable.Instance.GetGearSelectData(item.ID)?.Image,
            RewardTypes.REWARD_PROFILE_FRAME => ProfileFrameTable.Instance.GetProfileFrameData(item.ID)?.ProfileFrameImg,
            RewardTypes.REWARD_BIO => BioGearTable.Instance.GetBioGear(item.ID)?.BioGearIcon,
            _ => item.GetIconName(),
        };
        if (string.IsNullOrEmpty(name))
            sprite.sceneObject.active = false;
        else
            sprite.SetSprite(name);
    }

    static string? GetStriteName_GameItem(RewardItem item)
    {
        var id = item is GameItemReward { OriginalItemId: not 0 and var original } ? original : item.ID;
        if (item.TYPE == RewardTypes.REWARD_PROFILE)
            return ProfileItemTable.Instance.GetProfileImageData(id)?.Img;

        return GameItemTable.Instance.GetItemData(id) switch
        {
            { category: GameItemCategory.GEAR or GameItemCategory.MATERIAL } row => row.iconName,
            { category: GameItemCategory.COSTUME } row => row is CostumeItemData costume ? CharacterTable.Instance.GetSelectableCommonData(costume.dependencyID)?.IconName : "",
            { category: GameItemCategory.PROFILE } row => (row as ProfileItemData)?.Img,
            not null => item.GetIconName(),
            null => ProfileFrameItemTable.Instance.GetProfileFrameItemData(id)?.FrameImg ?? PerformanceCoordinationManager.Instance.GetViewModel(id)?.ItemIconImage,
        };
    }
}
