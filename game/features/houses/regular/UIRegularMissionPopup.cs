namespace Game.Features.Houses.Regular;

/// <summary>
/// What the household asks for today and this week. Missions of the day can be exchanged for a film or for their price, and whoever could hire
/// another servant reads what he would bring. A new day closes it: other missions wait then.
/// </summary>
public sealed class UIRegularMissionPopup : UIPopupActivity
{
    public const string NAME = "RegularMissionPopup";

    /// <summary>The tab on which it opens again, after a look at something else.</summary>
    static readonly IntentKey<int> OPEN_TAB = new();

    /// <summary>The film that exchanges missions.</summary>
    const string DailyMissionRotate = "DailyMissionRotate";

    const string TAB_BUTTON_EVENT_NOTICE_KEY = "Popup_RegularMission_EventLabel";

    DateTime _day;
    DateTime? _eventEnd;

    /// <summary>The missions are read anew; until then nothing can be exchanged.</summary>
    bool _isProcessingInitializeRequest;
    UISuperRichMissionViewer? _currentViewer;

    /// <summary>A tab for each viewer, in the same order.</summary>
    public UIRegularMissionTabButton[] _tabButtons = [];
    public UISuperRichMissionViewer[] _viewers = [];
    public SceneObject _closedObject = null!, _changeArea = null!, _hireArea = null!;
    public EventNoticeUI _eventNotice = null!;
    public UICustomButton _changeByAd = null!;
    public UIPriceItem _changeByPrice = null!;
    public UILabel _hireDesc = null!;
    public UISprite _hireFace = null!;

    static SuperrichMissionManager Missions => SuperrichMissionManager.instance;

    public override void OnCreate(Intent it)
    {
        _day = CommonUtil.UTCNow.Date;
        _eventEnd = _viewers.Where(viewer => viewer.Group.IsEventProcessing).Select(viewer => (DateTime?)viewer.Group.EventEndTime).Min();
        for (var i = 0; i < _tabButtons.Length; i++)
        {
            var tab = i;
            _tabButtons[i].onTrigger = _ => OnClickTabButton(tab);
            _viewers[i].onReward = OnRewardDailyMission;
            if (_viewers[i].Group.IsEventProcessing)
                _tabButtons[i].ActiveEventLabel(TAB_BUTTON_EVENT_NOTICE_KEY);
            else
                _tabButtons[i].DeactiveEventLabel();
        }
        _closedObject.active = !SuperrichMissionManager.IsUnlockContents;
        ShowHireHint();

        // Where a reward waits, else today.
        OnClickTabButton(it.Contains(OPEN_TAB) ? it.Get(OPEN_TAB) : Math.Max(0, Array.FindIndex(_viewers, viewer => viewer.Group.CompleteCount_NotClaimed > 0)));
        if (SuperrichMissionManager.IsUnlockContents)
            Load();
        CallEvery(nameof(CheckTime), 0, 1);
    }

    public override void OnClose()
    {
        NotificationManager.instance.RefreshNotificationIconsAll();
        AlarmSequenceManager.instance.RefreshUI(false);
        MissionPassManager.instance.RefreshAlarm();
    }

    public void OnClickTabButton(int tabButtonId)
    {
        intentData.Add(OPEN_TAB, tabButtonId);
        for (var i = 0; i < _viewers.Length; i++)
        {
            _tabButtons[i].isChecked = i == tabButtonId;
            if (i == tabButtonId)
                _viewers[i].Show();
            else
                _viewers[i].Hide();
        }
        HandleActiveViewer(_viewers[tabButtonId]);
    }

    public void OnClickChangeByAd() => AdManager.instance.Show(isWatched =>
    {
        if (isWatched)
            OnClickChangeMissionReward_ByAd();
        else if (!isGone)
            OnClickChangeMissionSkip_ByAd();
    }, DailyMissionRotate);

    void OnClickChangeMissionReward_ByAd()
    {
        if (AdTable.Instance.Get(DailyMissionRotate) is { } film)
            Exchange(film.ID);
    }

    void OnClickChangeMissionSkip_ByAd() => RefreshAdButton();

    public void OnClickChangeMission_BySConin() => Exchange(null);

    /// <summary>To where servants are hired.</summary>
    public void OnClickHireStaff()
    {
        OnCancel();
        GameManager.Goto(GameSceneType.SuperRichMode, new() { { UISuperRichPanel.SuperRichType, eSuperRichType.STAFF } });
    }

    void Load()
    {
        _isProcessingInitializeRequest = true;
        RefreshChangeDailyMissionButtons();
        Missions.RequestRefreshMissionStatus(force: true, () =>
        {
            _isProcessingInitializeRequest = false;
            if (!isGone && _currentViewer != null)
                HandleActiveViewer(_currentViewer);
        });
    }

    void HandleActiveViewer(UISuperRichMissionViewer viewer)
    {
        _currentViewer = viewer;
        if (viewer.Group.IsEventProcessing)
            _eventNotice.StartRemainTime(viewer.Group.EventEndTime);
        else
            _eventNotice.Hide();
        RefreshChangeDailyMissionButtons();
    }

    /// <summary>What was taken can't be exchanged any more.</summary>
    void OnRewardDailyMission() => RefreshChangeDailyMissionButtons();

    void RefreshChangeDailyMissionButtons()
    {
        _changeArea.active = _currentViewer?.Period == ePeriodType.DailyRegularMission && Missions.DailyMissionGroup.Missions.Count > 0 && !_isProcessingInitializeRequest;
        if (!_changeArea.active)
            return;

        RefreshAdButton();
        var price = SuperRichRegularMissionTable.Instance.GetRotateData(DivisionLeagueManager.instance.myTierGrade);
        var isLeft = Missions.DailyMissionGroup.CanRefreshMissionInfo;
        _changeByPrice.IsEnabled = isLeft && price != null && AccountDataManager.WealthData?.CanPurchase(price.ItemType, price.ItemValue, 0) == true;
        _changeByPrice.button?.SetDisableToastStringID(isLeft ? "Popup_SuperRichLackSuperRichCoin_Desc" : "Popup_RegularMission_NothingLeft");
        if (price == null)
            _changeByPrice.ShowNoPrice();
        else
            _changeByPrice.SetPrice(price.ItemType, price.ItemValue);
    }

    void RefreshAdButton() => _changeByAd.sceneObject.active = Missions.DailyMissionGroup.CanRefreshMissionInfo && AdManager.instance.IsReady(DailyMissionRotate);

    void Exchange(int? adId) => SuperrichMissionManager.RequestRefreshDailyMission(adId, result =>
    {
        if (result.isSuccess)
            Toast.Create(StringTable.Instance.GetItem("Missions_Exchanged"), "home", Toast.eBgColorType.Blue).Show();
        if (!isGone)
            RefreshChangeDailyMissionButtons();
    });

    /// <summary>Somebody who does not work for the player yet, another one each time.</summary>
    void ShowHireHint()
    {
        var others = (SuperRichTable.Instance.GetSuperRichData(eSuperRichType.STAFF) ?? [])
            .FindAll(row => row.IsActive && row.StaffNotificationDesc.Length > 0 && !SuperRichManager.Instance.IsOwnSuperRich(row.Id) && !SuperRichManager.Instance.IsEquipSuperRich(row.Id));
        _hireArea.active = others.Count > 0;
        if (others.Count == 0)
            return;
        var one = others[RandomSource.main.Range(0, others.Count)];
        _hireFace.SetSprite(one.Image);
        _hireDesc.SetTextWithId(one.StaffNotificationDesc);
    }

    void CheckTime()
    {
        if (_day != CommonUtil.UTCNow.Date || _eventEnd is { } end && CommonUtil.IsExpired(end))
            OnCancel();
    }
}
