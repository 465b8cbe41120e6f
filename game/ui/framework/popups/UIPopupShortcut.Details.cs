namespace Game.UI.Framework.Popups;

/// <summary>What a reward, a box or a package is, for whoever asks.</summary>
public static partial class UIPopupShortcut
{
    /// <summary>Everything that there is to say about a reward.</summary>
    public static void ShowProductDetailInfoPopup(string type, int id)
    {
        if (type == RewardTypes.REWARD_BOX)
            ShowBoxDetailViewPopup(id);
        else if (type == RewardTypes.REWARD_BIO)
            UIBioGearInfoPopup.Show(id);
        else if (type == RewardTypes.REWARD_GEAR_SELECT && GearSelectTable.Instance.GetGearSelectData(id) is { } choice)
            UISelectCataloguePopup.Show(choice, maxCount: 0);
        else if (type == RewardTypes.REWARD_ITEM && GameItemTable.Instance.GetItemData(id) is CostumeItemData clothes)
            UIPopupUtil.ShowPopup("CostumeDetailPopup", new() { { UICostumeDetailPopup.COSTUME_ITEM_DATA, clothes } });
        else if (type == RewardTypes.REWARD_ITEM && GameItemTable.Instance.GetItemData(id) is GearMaterialData material)
            UIMaterialGuideViewPopup.Show(material);
        else if (type == RewardTypes.REWARD_ITEM && GearItemTable.Instance.Get(id) is { } gear)
            UIGearPotentialPowerGearInfoPopup.Show(gear);
        else
            UIPopupUtil.ShowPopup(UIProductDetailInfoPopup.NAME, new() { { UIProductDetailInfoPopup.REWARD, new RewardItem(type, id, 1) } });
    }

    /// <summary>What may be in a box, and how likely.</summary>
    public static void ShowBoxDetailViewPopup(int boxID)
    {
        if (BoxTable.Instance.GetBoxData(boxID) is { } box)
            UIPopupUtil.ShowPopup(UIBoxDetailViewPopup.NAME, new() { { UIBoxDetailViewPopup.BOX_DATA, box } });
    }

    /// <summary>What is in a package.</summary>
    /// <param name="title">Its key.</param>
    public static void ShowPackageDetailViewPopup(IReadOnlyList<RewardItem> rewards, string title) =>
        UIPopupUtil.ShowPopup(UIPackageDetailViewPopup.NAME, new() { { UIPackageDetailViewPopup.REWARDS, rewards }, { UIPopupActivity.TITLE, title } });
}
