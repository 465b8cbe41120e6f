namespace Game.UI.Framework.Popups;

/// <summary>What a reward, a piece of gear, a box or an offer is, for whoever asks.</summary>
public static partial class UIPopupShortcut
{
    /// <summary>Everything that there is to say about a reward.</summary>
    public static void ShowProductDetailInfoPopup(string type, int itemID)
    {
        switch (type)
        {
            case RewardTypes.REWARD_BOX:
                ShowBoxDetailViewPopup(itemID);
                break;
            case RewardTypes.REWARD_BIO:
                UIBioGearInfoPopup.Show(itemID);
                break;
            case RewardTypes.REWARD_GEAR_SELECT when GearSelectTable.Instance.GetGearSelectData(itemID) is { } choice:
                ShowProductSelectCataloguesPopup(choice, maxCount: 0);
                break;
            case RewardTypes.REWARD_PROFILE:
                ShowProfileManagementDetailPopup(GameItemCategory.PROFILE, itemID);
                break;
            case RewardTypes.REWARD_SUPERRICH when SuperRichTable.Instance.GetSuperRichData(itemID) is { } thing:
                ShowSuperRichDetailPopup(thing);
                break;
            case RewardTypes.REWARD_ITEM when ShowGameItemDetailPopup(GameItemTable.Instance.GetItemData(itemID)):
                break;
            case RewardTypes.REWARD_ITEM when ProfileFrameItemTable.Instance.Exists(itemID):
                ShowProfileManagementDetailPopup(GameItemCategory.FRAME, itemID);
                break;
            case RewardTypes.REWARD_ITEM when ProfileNicknameItemTable.Instance.Exists(itemID):
                ShowProfileManagementDetailPopup(GameItemCategory.NICKNAME, itemID);
                break;
            case RewardTypes.REWARD_ITEM when ShowPerformanceCoordinationDetailPopup(itemID):
                break;
            default:
                UIPopupUtil.ShowPopup(UIProductDetailInfoPopup.NAME, new() { { UIProductDetailInfoPopup.REWARD, new RewardItem(type, itemID, 1) } });
                break;
        }
    }

    /// <summary>A picture, a frame, a style of names or a show.</summary>
    public static void ShowProfileManagementDetailPopup(GameItemCategory category, int itemID) => UIPopupUtil.ShowPopup(UIProfileItemDetailViewPopup.POPUP_NAME,
        new() { { UIProfileItemDetailViewPopup.INTENT_KEY_ITEM_CATEGORY, category }, { UIProfileItemDetailViewPopup.INTENT_KEY_ITEM_INDEX, itemID } });

    /// <summary>A victory move, a taunt, an effect of rage or a look of gloves. False when it is none of them.</summary>
    public static bool ShowPerformanceCoordinationDetailPopup(int itemID)
    {
        if (PerformanceCoordinationManager.Instance.FindGameItemCategory(itemID) is not { } show)
            return false;

        ShowProfileManagementDetailPopup(show, itemID);
        return true;
    }

    /// <summary>A house, a car or a servant.</summary>
    public static void ShowSuperRichDetailPopup(SuperRichData itemData)
    {
        if (!UIPopupManager.instance.IsShowPopup(UISuperRichDetailPopup.PREFAB_NAME))
            UIPopupUtil.ShowPopup(UISuperRichDetailPopup.PREFAB_NAME, new() { { UISuperRichDetailPopup.INTENT_KEY_SUPERRICH_DATA, itemData } });
    }

    /// <summary>False for kinds of things that have no view of their own.</summary>
    public static bool ShowGameItemDetailPopup(GameItemData? item)
    {
        switch (item)
        {
            case CostumeItemData costume:
                ShowCostumeDetailPopup(costume);
                return true;
            case GearMaterialData material:
                ShowMaterialDetailPopup(material);
                return true;
            case GearItemData gear:
                ShowGearDetailPopup(gear);
                return true;
            default:
                return false;
        }
    }

    /// <summary>Where to get something.</summary>
    public static void ShowMaterialDetailPopup(GameItemData? itemData)
    {
        if (itemData != null && !UIPopupManager.instance.IsShowPopup(UIMaterialGuideViewPopup.NAME))
            UIPopupUtil.ShowPopup(UIMaterialGuideViewPopup.NAME, new() { { UIMaterialGuideViewPopup.INTENT_MATERIAL_DATA, itemData } });
    }

    public static void ShowCostumeDetailPopup(CostumeItemData costume) =>
        UIPopupUtil.ShowPopup("CostumeDetailPopup", new() { { UICostumeDetailPopup.COSTUME_ITEM_DATA, costume } });

    /// <summary>A piece that somebody has.</summary>
    /// <param name="charId">Whose sponsor lifts it.</param>
    public static void ShowGearDetailPopup(GearItem? gearItem, int charId)
    {
        if (gearItem?.GearItemData != null && !UIPopupManager.instance.IsShowPopup(UIGearDetailPopup.NAME))
            UIPopupUtil.ShowPopup(UIGearDetailPopup.NAME, new() { { UIGearDetailPopup.ITEM, gearItem }, { UIGearDetailPopup.CHARACTER_ID, charId } });
    }

    /// <summary>A row of the catalogue.</summary>
    /// <param name="flowType">Where the player saw it.</param>
    public static void ShowGearDetailPopup(int gearId, UIGearDetailPopup.eFlowType flowType)
    {
        if (!UIPopupManager.instance.IsShowPopup(UIGearDetailPopup.NAME))
            UIPopupUtil.ShowPopup(UIGearDetailPopup.NAME, new() { { UIGearDetailPopup.ITEM_ID, gearId }, { UIGearDetailPopup.FLOW_TYPE, flowType } });
    }

    /// <summary>A design of gear.</summary>
    /// <param name="onlyThis">Without the ways to its other grades and elsewhere: it is about to come.</param>
    public static void ShowGearDetailPopup(GearItemData? item, bool onlyThis = false)
    {
        if (item != null && !UIPopupManager.instance.IsShowPopup(UIGearPotentialPowerGearInfoPopup.NAME))
            UIPopupUtil.ShowPopup(UIGearPotentialPowerGearInfoPopup.NAME,
                new() { { UIGearPotentialPowerGearInfoPopup.INTENT_GEAR_ITEM_DATA, item }, { UIGearPotentialPowerGearInfoPopup.INTENT_SHOW_ONLY_THIS_ITEM, onlyThis },
                { UIGearPotentialPowerGearInfoPopup.INTENT_HIDE_OK_BUTTON, onlyThis } });
    }

    /// <summary>One thing out of several, which a letter brings.</summary>
    public static void ShowProductSelectCataloguePopup(MailData letter, GearSelectCatalogue catalogue, Action callback) =>
        UIPopupUtil.ShowPopup(SelectCataloguePopup.NameOf(catalogue), new()
        {
            { SelectCataloguePopup.SELECT_CATALOGUE_DATA, catalogue }, { SelectCataloguePopup.DeliveryMaxCount, 1 }, { SelectCataloguePopup.MailIndex, letter },
            { SelectCataloguePopup.RecvItemCallback, callback },
        });

    /// <summary>The same for tickets.</summary>
    /// <param name="maxCount">As many may be used at once; 0 only shows what is on offer.</param>
    public static void ShowProductSelectCataloguesPopup(GearSelectCatalogue catalogue, int maxCount, Action? callback = null) =>
        UIPopupUtil.ShowPopup(SelectCataloguePopup.NameOf(catalogue), new()
        {
            { SelectCataloguePopup.SELECT_CATALOGUE_DATA, catalogue }, { SelectCataloguePopup.DeliveryMaxCount, maxCount }, { SelectCataloguePopup.RecvItemCallback, callback },
        });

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

    /// <summary>What a card brings at once, and what on each of its days.</summary>
    public static void ShowAttendanceProductDetailViewPopup(int productID) =>
        UIPopupUtil.ShowPopup(UIAttendanceProductDetailViewPopup.NAME, new() { { UIAttendancePackagePopup.PRODUCT_ID, productID } });

    /// <summary>All that is in an offer.</summary>
    public static void ShowCRMDetailViewPopup(int productID, bool isSoldOut, Action onOKEvent) => UIPopupUtil.ShowPopup(UICRMDetailViewPopup.NAME, new()
    {
        { UICRMDetailViewPopup.PRODUCT_ID, productID }, { UICRMDetailViewPopup.IS_SOLD_OUT, isSoldOut }, { UIPopupActivity.ON_OK, (OnClickAction)(() => onOKEvent()) },
    });
}
