namespace Game.Features.Gear.Results;

/// <summary>
/// What a draw or a choice made of the options of a piece. First the points run in that it earned or took, then one option after the other
/// comes to light, the best ones with some light of their own. After a draw the player may go on with the next.
/// </summary>
public sealed class UIGearOptionChangeResultPopup : UIPopupActivity
{
    const string PREFAB_NAME = "GearOptionChangeResultPopup";

    /// <summary>Seconds in which an option comes to light.</summary>
    const float _normalDuration = 0.5f, _maxDuration = 1;

    static readonly IntentKey<GearItem> INTENT_RESULT_GEAR = new();

    /// <summary>It was about better grades, not about other options.</summary>
    static readonly IntentKey<bool> INTENT_CASH_TYPE = new();
    static readonly IntentKey<float> INTENT_ORIGINAL_POINT = new(), INTENT_CHANGED_POINT = new();

    /// <summary>After a choice.</summary>
    static readonly IntentKey<List<int>> INTENT_SELECTED_OPTION_ID = new();

    /// <summary>After a draw: what it kept, what it took in gold and coins, and how to make it once more. False while the player can't pay it.</summary>
    static readonly IntentKey<HashSet<int>> INTENT_LOCK_IDS = new();
    static readonly IntentKey<(int gold, int coins)> INTENT_PRICE = new();
    static readonly IntentKey<Func<bool>> INTENT_ONE_MORE = new();

    GearItem gear = null!;
    bool bCashType;
    Func<bool>? _oneMore;
    HashSet<int> listLock = [];
    List<int> selectedOptions = [];

    public UIGearListItem _gearlistItem = null!;
    public UILabel _name = null!, _kind = null!;
    public UIGearOption[] items = [];

    /// <summary>Flies up behind an option of the highest grade.</summary>
    public SceneObject _effectSS = null!;
    public UIGearOptionPointSlider optionSlider = null!, valueSlider = null!;
    public UICustomButton oneMoreSoftButton = null!;
    public UILabelHelper oneMoreSoftPriceText = null!;

    /// <summary>Seen while draws are cheaper.</summary>
    public UIDiscountBox discounSoftPriceUI = null!;

    /// <param name="originalPoint">What there was of the points before.</param>
    public static void ShowDraw(GearItem gear, bool isValue, float originalPoint, HashSet<int> locked, (int gold, int coins) price, Func<bool> oneMore) =>
        Show(gear, isValue, originalPoint, new() { { INTENT_LOCK_IDS, locked }, { INTENT_PRICE, price }, { INTENT_ONE_MORE, oneMore } });

    /// <param name="selected">Options that the player chose.</param>
    public static void ShowChoice(GearItem gear, bool isValue, float originalPoint, List<int> selected) => Show(gear, isValue, originalPoint, new() { { INTENT_SELECTED_OPTION_ID, selected } });

    static void Show(GearItem gear, bool isValue, float originalPoint, Intent it)
    {
        it.Add(INTENT_RESULT_GEAR, gear);
        it.Add(INTENT_CASH_TYPE, isValue);
        it.Add(INTENT_ORIGINAL_POINT, originalPoint);
        it.Add(INTENT_CHANGED_POINT, UIGearOptionChangeSelectPopup.PointsOf(isValue));
        UIPopupUtil.ShowPopup(PREFAB_NAME, it);
    }

    public override void OnCreate(Intent it)
    {
        if (it.Get(INTENT_RESULT_GEAR) is not { GearItemData: { } row } changed)
        {
            OnCancel();
            return;
        }

        (gear, bCashType, _oneMore) = (changed, it.Get(INTENT_CASH_TYPE), it.Get(INTENT_ONE_MORE));
        (listLock, selectedOptions) = (it.Get(INTENT_LOCK_IDS) ?? [], it.Get(INTENT_SELECTED_OPTION_ID) ?? []);
        _gearlistItem.Init(gear, GearBoxer.Id, 1, showWearer: true, null);
        _name.SetTextWithId(row.nameID);
        _kind.text = GearTexts.Kind(row);
        SetOptions();
        ShowPrice(it.Get(INTENT_PRICE));

        (optionSlider.sceneObject.active, valueSlider.sceneObject.active) = (!bCashType, bCashType);
        var slider = bCashType ? valueSlider : optionSlider;
        slider.SetSliderValue(it.Get(INTENT_ORIGINAL_POINT), isImmediately: true);
        slider.onFinishAnim = () => StartRoutine(PlayEffect());
        slider.SetSliderValue(it.Get(INTENT_CHANGED_POINT), isImmediately: false);
    }

    public override void OnClose()
    {
    }

    /// <summary>Asks first where the next draw would take options of the highest grade.</summary>
    public void OnOneMoreOptionChange() => UIPopupShortcut.ShowPremiumGearCheckPopup(
        bCashType ? GearCheckType.OptionValueChange : GearCheckType.OptionChange, GetMaxOptionValueCount(), OnClickOneMore);

    void OnClickOneMore()
    {
        if (_oneMore!())
            OnCancel();
    }

    int GetMaxOptionValueCount() => gear.Options.Count(option => option is { GroupType: GearOptionGroupType.SUB, IsMaxRarity: true } && !listLock.Contains(option.ID));

    /// <summary>Of one draw more. There is none after a choice.</summary>
    void ShowPrice((int gold, int coins) price)
    {
        oneMoreSoftButton.sceneObject.active = oneMoreSoftPriceText.sceneObject.active = _oneMore != null;
        oneMoreSoftPriceText.DoRefresh([price.gold, price.coins]);
        discounSoftPriceUI.CheckDiscountEvent(GearOptionTab.SalesOf(bCashType).gold);
        discounSoftPriceUI.sceneObject.active = _oneMore != null && discounSoftPriceUI.IsOnSale;
        discounSoftPriceUI.UpdateUI(0);
        oneMoreSoftButton.isEnabled = QuorinsInventory.GetItemCount(ConsumeItemTable.Instance.GetOCointItemID) >= price.coins;
        oneMoreSoftButton.SetDisableToastStringID(UIPriceItem.FEEDBACK_TOAST_NOT_ENOUGH_RESOURCES);
    }

    /// <summary>All of them are hidden until their turn comes. What never changes is left out.</summary>
    void SetOptions()
    {
        var options = GearOptionTexts.GetSortOptions(gear).FindAll(option => option.GroupType != GearOptionGroupType.FIXED);
        for (var i = 0; i < items.Length; i++)
        {
            var option = options.ElementAtOrDefault(i);
            items[i].Set(option, option == null ? 0 : gear.GetOptionLevelIndex(option, GearBoxer.Id));
            if (option == null)
                continue;

            items[i].SetLockMark(listLock.Contains(option.ID));
            items[i].SetHighlightSelectedBG(selectedOptions.Contains(option.ID));
            items[i].sceneObject.active = false;
        }
    }

    IEnumerator PlayEffect()
    {
        foreach (var line in items.Where(line => line.option != null))
        {
            var isBest = line.option!.IsMaxRarity;
            line.sceneObject.active = true;
            Tweens.Punch(line.transform, new(isBest ? 0.12f : 0.04f), isBest ? 0.5f : 0.2f);
            Sounds.Play(isBest ? "UI_BoxItem_good" : "Global_UI_Costume_Equip");
            if (isBest)
            {
                _effectSS.transform.position = line.transform.position;
                _effectSS.active = false;
                _effectSS.active = true;
            }

            yield return new WaitFor.RealSeconds(isBest ? _maxDuration : _normalDuration);
        }
    }
}
