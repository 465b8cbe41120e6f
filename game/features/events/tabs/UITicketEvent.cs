namespace Game.Features.Events.Tabs;

/// <summary>What brings tickets in these weeks, and what they buy.</summary>
public sealed class UITicketEvent : UITabActivity
{
    UITicketEventMissionShopItem? selectedTicketShopItem;

    /// <summary>Their texts have places for numbers.</summary>
    public UILabelHelper labelTodayPnt = null!, labelRetentionPnt = null!, labelTimeLeft = null!;

    /// <summary>Year, month and day of the beginning and of the end.</summary>
    public UILabelHelper labelEventDate = null!;

    /// <summary>Tells more of tickets.</summary>
    public UICommonToolTipHelper tooltipButtonObject = null!;
    public UITicketEventMissionListItem[] MissionList = [];
    public UITicketEventMissionShopItem[] MissionShopItems = [];
    public UICustomButton btnPurchase = null!;

    public override void OnEnterPanel()
    {
        var events = EventManager.instance;
        for (var i = 0; i < MissionList.Length; i++)
            MissionList[i].SetUI(events.tkEventInfo?.TicketEventMissionDataList.ElementAtOrDefault(i));
        for (var i = 0; i < MissionShopItems.Length; i++)
            MissionShopItems[i].SetUI(events.tkEventRewards.ElementAtOrDefault(i), SelectedItemChanged);
        if (events.tkEventData is { } running)
        {
            var (start, end) = (CommonUtil.GetLocalTimeFromUtc(running.start_date), CommonUtil.GetLocalTimeFromUtc(running.end_date.AddTicks(-1)));
            labelTimeLeft.DoRefresh([(running.end_date - CommonUtil.UTCNow).InTwoUnits()]);
            labelEventDate.DoRefresh([$"{start.Year}", start.Month, start.Day, $"{end.Year}", end.Month, end.Day]);
        }

        events.tkEventInfoEvent -= OnRefreshMyInfo;
        events.tkEventInfoEvent += OnRefreshMyInfo;
        SelectedItemChanged(selectedTicketShopItem);
        OnRefreshMyInfo();
        events.RefreshTicketEventMyInfo();
    }

    public override void OnLeavePanel() => EventManager.instance.tkEventInfoEvent -= OnRefreshMyInfo;

    public void Buy()
    {
        if (selectedTicketShopItem?.Thing is { } thing)
            EventManager.instance.RequestBuyTicketItem(thing);
    }

    protected override void Created() => (tooltipButtonObject.onOpen, tooltipButtonObject.onClose) = (PressTooltip, ReleaseTooltip);

    protected override void Destroyed()
    {
        if (EventManager.available)
            EventManager.instance.tkEventInfoEvent -= OnRefreshMyInfo;
    }

    void PressTooltip() => UICommonToolTip.OnTooltipStart(tooltipButtonObject.sceneObject, StringTable.Instance.GetItem("Popup_MissionEventTip_Title"),
        string.Join('\n', new[] { "Popup_MissionEventTip_Desc_03", "Popup_MissionEventTip_Desc_07", "Popup_MissionEventTip_Desc_08" }.Select(StringTable.Instance.GetItem)), 0.1f);

    static void ReleaseTooltip() => UICommonToolTip.OnToolTipEnd();

    void SelectedItemChanged(UITicketEventMissionShopItem? item)
    {
        selectedTicketShopItem = item;
        foreach (var other in MissionShopItems)
            other.objSelected.active = other == item;
        ShowButton();
    }

    void OnRefreshMyInfo()
    {
        var (tickets, most) = (EventManager.instance.tkEventMyInfo, EventManager.instance.tkEventInfo?.TodayMax_Count ?? 0);
        labelTodayPnt.DoRefresh([tickets?.today_ticket ?? 0, most]);
        labelRetentionPnt.DoRefresh([tickets?.total_ticket ?? 0]);
        ShowButton();
    }

    void ShowButton()
    {
        var thing = selectedTicketShopItem?.Thing;
        btnPurchase.isEnabled = thing?.reward_ticket_count <= (EventManager.instance.tkEventMyInfo?.total_ticket ?? 0);
        btnPurchase.SetDisableToastStringID(thing == null ? "Why_ChooseFirst" : "FeedbackToast_NotEnoughPoint");
    }
}
