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
    static readonly IntentKey<Draw> INTENT_ONE_MORE = new();

    /// <summary>The points are for better grades, not for other options.</summary>
    static readonly IntentKey<bool> INTENT_IS_VALUE = new();
    static readonly IntentKey<int> INTENT_ORIGINAL_POINT = new();
    static readonly IntentKey<List<int>> INTENT_SELECTED_OPTION_ID = new();

    GearItem gear = null!;
    Draw? _oneMore;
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

    /// <summary>How a draw was made, so that it can be made once more.</summary>
    /// <param name="listLock">Options that keep their place.</param>
    /// <param name="sale">What would make it cheaper.</param>
    /// <param name="Again">False while the player can't pay it.</param>
    public sealed record Draw(GearCheckType gearCheckType, HashSet<int> listLock, int price, int material, SaleEvent_Type sale, Func<bool> Again);

    /// <param name="originalPoint">What there was of the points before.</param>
    /// <param name="oneMore">None after a choice.</param>
    /// <param name="selected">Options that the player chose.</param>
    public static void Show(GearItem gear, bool isOptionValue, int originalPoint, Draw? oneMore = null, List<int>? selected = null) => UIPopupUtil.ShowPopup(PREFAB_NAME, new()
    {
        { INTENT_RESULT_GEAR, gear }, { INTENT_IS_VALUE, isOptionValue }, { INTENT_ORIGINAL_POINT, originalPoint }, { INTENT_ONE_MORE, oneMore }, { INTENT_SELECTED_OPTION_ID, selected },
    });

    public override void OnCreate(Intent it)
    {
        if (it.Get(INTENT_RESULT_GEAR) is not { GearItemData: { } row } changed)
        {
            OnCancel();
            return;
        }

        (gear, _oneMore, selectedOptions) = (changed, it.Get(INTENT_ONE_MORE), it.Get(INTENT_SELECTED_OPTION_ID) ?? []);
        _gearlistItem.Init(gear, GearBoxer.Id, 1, showWearer: true, null);
        _name.SetTextWithId(row.nameID);
        _kind.text = GearTexts.Kind(row);
        SetOptions();

        oneMoreSoftButton.sceneObject.active = oneMoreSoftPriceText.sceneObject.active = _oneMore != null;
        oneMoreSoftPriceText.DoRefresh([_oneMore?.price ?? 0, _oneMore?.material ?? 0]);
        discounSoftPriceUI.CheckDiscountEvent(_oneMore?.sale ?? default);
        discounSoftPriceUI.sceneObject.active = _oneMore != null && discounSoftPriceUI.IsOnSale;
        discounSoftPriceUI.UpdateUI(0);
        oneMoreSoftButton.isEnabled = QuorinsInventory.GetItemCount(ConsumeItemTable.Instance.GetOCointItemID) >= (_oneMore?.material ?? 0);
        oneMoreSoftButton.SetDisableToastStringID(UIPriceItem.FEEDBACK_TOAST_NOT_ENOUGH_RESOURCES);

        var isValue = it.Get(INTENT_IS_VALUE);
        (optionSlider.sceneObject.active, valueSlider.sceneObject.active) = (!isValue, isValue);
        var slider = isValue ? valueSlider : optionSlider;
        slider.SetSliderValue(it.Get(INTENT_ORIGINAL_POINT), isImmediately: true);
        slider.onFinishAnim = () => StartRoutine(PlayEffect());
        slider.SetSliderValue(UIGearOptionChangeSelectPopup.PointsOf(isValue), isImmediately: false);
    }

    public override void OnClose()
    {
    }

    /// <summary>Asks first where the next draw would take options of the highest grade.</summary>
    public void OnOneMoreOptionChange() => UIPopupShortcut.ShowPremiumGearCheckPopup(_oneMore!.gearCheckType, GetMaxOptionValueCount(), OnClickOneMore);

    void OnClickOneMore()
    {
        if (_oneMore!.Again())
            OnCancel();
    }

    int GetMaxOptionValueCount() => gear.Options.Count(option => option is { GroupType: GearOptionGroupType.SUB, IsMaxRarity: true } && !_oneMore!.listLock.Contains(option.ID));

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

            items[i].SetLockMark(_oneMore?.listLock.Contains(option.ID) == true);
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
