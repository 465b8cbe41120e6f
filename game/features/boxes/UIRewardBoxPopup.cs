namespace Game.Features.Boxes;

/// <summary>Tells what a box may hold, and offers what can be done with it. Its opener does it.</summary>
public sealed class UIRewardBoxPopup : UIPopupActivity
{
    public static readonly IntentKey<int> SLOT_ID = new();
    public static readonly IntentKey<Action> CLICK_OPEN_BUTTON = new();
    public static readonly IntentKey<Action> CLICK_OPEN_NOW_BUTTON = new();
    public static readonly IntentKey<Action> CLICK_OPEN_AD_BUTTON = new();
    public static readonly IntentKey<Action> CLICK_RESERVE_BUTTON = new();
    public static readonly IntentKey<int> OPEN_NOW_VALUE = new();
    public static readonly IntentKey<string> BOX_IMG = new();
    public static readonly IntentKey<BoxData> BOX_DATA = new();
    public static readonly IntentKey<bool> OPEN_NOW = new();

    const string Name = "RewardPopup";

    int? _slotID;
    long _openNowGold;
    bool _isActivePopup;
    Action? _start, _openNow, _openAd, _reserve;

    public UILabel title = null!;
    public UISprite? boxSprite;

    /// <summary>Its texts have a place for the time.</summary>
    public UILabelHelper? expiry;
    public UITimeBoxRewardColumn[] columns = [];

    /// <summary>One of them shows: unlock it, or open it at once.</summary>
    public SceneObject? btnRequestDelivery, btnOpenNowSet;

    /// <summary>Beside them, now and then: open it for a film.</summary>
    public SceneObject? btnOpenAd;

    /// <summary>And while another box is on its way: let it be the next.</summary>
    public SceneObject? btnReserve;
    public UILabel? price;

    /// <summary>Another box is on its way, so this one can't be.</summary>
    public SceneObject? busy;

    /// <param name="openNow">None for a box that is only shown.</param>
    public static void Show(BoxData box, int? slotId, bool isOpenNow, int openPrice, Action? start, Action? openNow, Action? openAd = null, Action? reserve = null)
    {
        var it = new Intent
        {
            { UIPopupActivity.TITLE, StringTable.Instance.GetItem(box.BoxName) }, { UIRewardBoxPopup.BOX_IMG, box.BoxImage }, { UIRewardBoxPopup.BOX_DATA, box },
            { UIRewardBoxPopup.OPEN_NOW, isOpenNow }, { UIRewardBoxPopup.OPEN_NOW_VALUE, openPrice },
            { UIRewardBoxPopup.CLICK_OPEN_BUTTON, start }, { UIRewardBoxPopup.CLICK_OPEN_NOW_BUTTON, openNow }, { UIRewardBoxPopup.CLICK_OPEN_AD_BUTTON, openAd },
            { UIRewardBoxPopup.CLICK_RESERVE_BUTTON, reserve },
        };
        if (slotId != null)
            it.Add(UIRewardBoxPopup.SLOT_ID, slotId.Value);
        UIPopupUtil.ShowPopup(Name, it);
    }

    public override void OnCreate(Intent it)
    {
        _isActivePopup = true;
        _slotID = it.Contains(SLOT_ID) ? it.Get(SLOT_ID) : null;
        _start = it.Get(CLICK_OPEN_BUTTON);
        _openNow = it.Get(CLICK_OPEN_NOW_BUTTON);
        _openAd = it.Get(CLICK_OPEN_AD_BUTTON);
        _reserve = it.Get(CLICK_RESERVE_BUTTON);
        _openNowGold = it.Get(OPEN_NOW_VALUE);

        title.text = it.Get(TITLE);
        boxSprite.SetSprite(it.Get(BOX_IMG));
        var row = it.Get(BOX_DATA);
        for (var i = 0; i < columns.Length; i++)
            columns[i].SetRewardColumn(row?.GetRateGroup(i));

        var isOpenNow = it.Get(OPEN_NOW);
        btnRequestDelivery?.active = !isOpenNow && _start != null;
        btnOpenNowSet?.active = isOpenNow && _openNow != null;
        btnOpenAd?.active = _openAd != null;
        btnReserve?.active = _reserve != null;
        expiry?.sceneObject.active = _slotID != null;
        expiry?.SetTextWithId("Popup_TimeBox_Takes", [TimeSpan.FromSeconds(row?.OpenTime ?? 0).ToString(2)]);
        ShowPrice();
        busy?.active = isOpenNow && TimeBoxService.GetTimeBox(_slotID ?? 0) is { box_state: not TimeBoxSlotState.Progress };
        if (isOpenNow)
            CallEvery(nameof(UpdateRemainTime), 0, 1);
    }

    public override void OnClose()
    {
    }

    public void OnClickOpenButton() => Leave(_start);

    public void OnClickOpenAdButton() => Leave(_openAd);

    public void OnClickReserveButton() => Leave(_reserve);

    public void OnClickOpenNowButton()
    {
        if (_openNowGold <= 0)
            Leave(_openNow);
        else
            ResourceShortage.CheckHardCurrency(_openNowGold, () => Leave(_openNow));
    }

    /// <summary>Of two buttons in one frame only the first counts.</summary>
    void Leave(Action? action)
    {
        if (!_isActivePopup)
            return;
        _isActivePopup = false;
        UIPopupManager.instance.ClosePopup(GetType());
        action?.Invoke();
    }

    void UpdateRemainTime()
    {
        if (TimeBoxService.GetTimeBox(_slotID ?? 0) is not { } box)
            return;

        _openNowGold = TimeBoxService.GetOpenPrice(box);
        ShowPrice();
        if (!box.CheckState(TimeBoxSlotState.Progress))
            return;
        if (CommonUtil.IsExpired(box.box_time))
            expiry?.SetTextWithId("Scene_MainMatch_TimeBoxSlot_TimeExpired");
        else
            expiry?.SetTextWithId("Popup_TimeBox_Left", [CommonUtil.GetRemainTime(box.box_time).ToString(2)]);
    }

    void ShowPrice() => price?.text = _openNowGold > 0 ? _openNowGold.ToString("n0", CultureInfo.CurrentCulture) : StringTable.Instance.GetItem("Tutorial_TutorialBoxCost");
}
