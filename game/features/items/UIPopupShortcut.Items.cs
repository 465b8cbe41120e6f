namespace Game.UI.Framework.Popups;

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
            case RewardTypes.REWARD_PROFILE_FRAME:
                ShowProfileFrameDetailViewPopup(itemID);
                break;
            case RewardTypes.REWARD_SUPERRICH when SuperRichTable.Instance.GetSuperRichData(itemID) is { } thing:
                ShowSuperRichDetailPopup(thing);
                break;
            case RewardTypes.REWARD_ITEM when ShowGameItemDetailPopup(GameItemTable.Instance.GetItemData(itemID)):
                break;
            case RewardTypes.REWARD_ITEM when ProfileFrameTable.Instance.Exists(itemID):
                ShowProfileFrameDetailViewPopup(itemID);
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

    /// <summary>A frame that makes whoever wears it stronger in the master league.</summary>
    public static void ShowProfileFrameDetailViewPopup(int profileFrameID) =>
        UIPopupUtil.ShowPopup(UIProfileFrameDetailViewPopup.NAME, new() { { UIProfileFrameDetailViewPopup.PROFILE_FRAME_ID, profileFrameID } });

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
}
