namespace Game.UI.Framework.Popups;

// What several features open alike
public static partial class UIPopupShortcut
{
    /// <param name="slotid">None for a box that the shop sells.</param>
    /// <param name="OnOpenButton">None for a box that is only shown.</param>
    public static void ShowRewardBoxPopup(BoxData boxData, bool isOpenNow, int immediatlyPrice, int? slotid, Action? OnOpenButton, Action? OnOpenNowButton,
        Action? OnOpenAd = null, Action? OnClickReserveButton = null)
    {
        var it = new Intent
        {
            { UIPopupActivity.TITLE, Text(boxData.BoxName) }, { UIRewardBoxPopup.BOX_IMG, boxData.BoxImage }, { UIRewardBoxPopup.BOX_DATA, boxData },
            { UIRewardBoxPopup.OPEN_NOW, isOpenNow }, { UIRewardBoxPopup.OPEN_NOW_VALUE, immediatlyPrice },
            { UIRewardBoxPopup.CLICK_OPEN_BUTTON, OnOpenButton }, { UIRewardBoxPopup.CLICK_OPEN_NOW_BUTTON, OnOpenNowButton },
            { UIRewardBoxPopup.CLICK_OPEN_AD_BUTTON, OnOpenAd }, { UIRewardBoxPopup.CLICK_RESERVE_BUTTON, OnClickReserveButton },
        };
        if (slotid != null)
            it.Add(UIRewardBoxPopup.SLOT_ID, slotid.Value);
        UIPopupUtil.ShowPopup(UIRewardBoxPopup.NAME, it);
    }

    /// <summary>A win would bring no box, since there is no room for one.</summary>
    public static void ShowRewardBoxSlotFull(OnClickAction onAnotherTask, OnClickAction onContinue) =>
        UIPopupUtil.ShowPopup("RewardMessegePopup", new() { { UILeagueRewardFullPopup.ON_ONE, onAnotherTask }, { UILeagueRewardFullPopup.ON_TWO, onContinue } });

    /// <summary>The player's league, without leaving the screen.</summary>
    /// <param name="tab">His group, the best of all, his matches, or those who came to him.</param>
    public static void ShowRankInfoPopup(int tab) => UIPopupUtil.ShowPopup(UIChampionPopup.NAME, new() { { UIChampionPopup.TAB, tab } });

    /// <summary>One thing of today's shelf.</summary>
    public static void ShowRotationItem(UIShopProductRotation product) =>
        UIPopupUtil.ShowPopup(UIShopRotationPopup.NAME, new() { { UIShopRotationPopup.SLOT, product } });

    /// <summary>Points of the gym, unless today's packs are sold out.</summary>
    /// <param name="product">None: the first one.</param>
    public static void ShowGymPointPopup(Action onBought, GympointProduct? product = null) => WhileSold(product, row =>
        UIPopupUtil.ShowPopup(UIGymPointPopup.INTENT_NAME, new() { { UIGymPointPopup.INTENT_BUY_BUTTON, onBought }, { UIGymPointPopup.INTENT_DB_DATA, row } }));

    /// <summary>Points are missing: asks whether to buy some.</summary>
    public static void OfferGymPoints() => WhileSold(null, row =>
        UIPopupUtil.ShowCommonPopupByStringID("Popup_NotEnoughGympoint_Title", "Popup_NotEnoughGympoint_Desc", eCommonPopupType.YES_NO, () => ShowGymPointPopup(() => { }, row)));

    /// <summary>The shop has only some points a day.</summary>
    static void WhileSold(GympointProduct? product, Action<GympointProduct> show) => ShopService.RequestShopProductData((_, _) =>
    {
        if ((product ?? GympointProductTable.Items.Values.FirstOrDefault()) is { } row && ShopService.CountOf(ShopCategory.GYMPOINT, row.productID) < row.BuyCount)
            show(row);
        else
            ShowMessage("Popup_NotEnoughGympoint2_Title", "Popup_NotEnoughGympoint2_Desc");
    });

    /// <summary>Which of the results that luck may bring shall be likelier.</summary>
    public static void ShowOverPowerPercentageUpPopup(MainOptionType baseGloveType, GearItemData? percentageUpGearItemData, Action<GearItemData?> onSelectPercentageUpGear) =>
        UIPopupUtil.ShowPopup(UIOverPowerPercentageUpSelectPopup.PERCENTAGE_UP_GEAR_SELECT_POPUP, new()
        {
            { UIOverPowerPercentageUpSelectPopup.PERCENTAGE_UP_GEAR_TYPE, baseGloveType },
            { UIOverPowerPercentageUpSelectPopup.PERCENTAGE_UP_GEAR_ITEM_DATA, percentageUpGearItemData },
            { UIOverPowerPercentageUpSelectPopup.PERCENTAGE_UP_GEAR_SELECT_CALLBACK, onSelectPercentageUpGear },
        });

    /// <summary>A long text, and where the law wants it, the way to the page with all chances.</summary>
    public static void ShowOddsPopup(string stringId, string titleID, bool isEnable) => UIPopupUtil.ShowPopup("OddsPopup", new()
    {
        { UIScrollPopup.TITLE_STRING, Text(titleID) }, { UIScrollPopup.CONTENT_STRING, Text(stringId) }, { UIScrollPopup.BTN_STRING, Text("Common_Confirmation") },
        { UIOddsPopup.DETAIL_BUTTON_ENABLE, isEnable },
    });

    /// <summary>What an offer holds, with the button that goes on.</summary>
    public static void ShowInfoCRM(string titleStringID, string contentStringID, string btnString, OnClickAction onOK) => UIPopupUtil.ShowPopup("OddsPopup", new()
    {
        { UIScrollPopup.TITLE_STRING, Text(titleStringID) }, { UIScrollPopup.CONTENT_STRING, Text(contentStringID) }, { UIScrollPopup.BTN_STRING, btnString },
        { UIScrollPopup.SHOW_CANCEL, true }, { UIPopupActivity.ON_OK, onOK },
    });
}
