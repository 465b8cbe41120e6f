namespace Game.Features.Gear.Manage;

/// <summary>A sponsor in the list: how well he knows the player, and whose badge the boxer wears. Also what shows of him in a boxer's slot.</summary>
public sealed class UISponsorItem : SceneComponent
{
    Action<UISponsorItem>? _onClick;
    Action<UIItemSlotItem>? _onClickSlot;

    public UISponsorElements _sponsor = null!;
    public SceneObject? _equipLabel, _lockObject, _mark, _indicator;
    public UINotificationIcon? _noticeIcon;

    [Runtime] public VipData? TableData { get; private set; }

    [Runtime] public UIItemSlotItem? SlotItem { get; private set; }

    public void SetItem(int charId, VipData data, Action<UISponsorItem> onClick)
    {
        (TableData, _onClick, sceneObject.name) = (data, onClick, $"{data.VIPID}");
        var level = _sponsor.Set(data);
        _lockObject?.active = level < 1;
        _equipLabel?.active = AccountDataManager.UserData?.GetCharacterData(charId)?.IsEqupppedVip(data.VIPID) == true;
        _indicator?.active = SponsorManager.IsIndicatorTarget(data.VIPID);
        _noticeIcon?.Format(data.VIPID);
        _noticeIcon?.Refresh();
    }

    public void SetMark(bool isChosen) => _mark?.active = isChosen;

    /// <param name="data">None: nobody is there.</param>
    public void SetSlotUI(VipData? data, UIItemSlotItem slotItem, Action<UIItemSlotItem> slotClick)
    {
        (TableData, SlotItem, _onClickSlot) = (data, slotItem, slotClick);
        if (data == null)
            HideUI();
        else
            _sponsor.Set(data);
    }

    public void HideUI() => _sponsor.Hide();

    public void OnClickItem()
    {
        _noticeIcon?.OnClick();
        _onClick?.Invoke(this);
        if (SlotItem != null)
            _onClickSlot?.Invoke(SlotItem);
    }
}

/// <summary>A sponsor's badge, and where there is room his name and how well he knows the player.</summary>
public sealed class UISponsorElements : SceneComponent
{
    public UISprite _sponsorBackground = null!;
    public UILabel? _sponsorTitleLabel;
    public UISponsorGrade? _sponsorGrade;

    /// <summary>Answers the player's level with him; 0 for somebody who doesn't know him yet.</summary>
    public int Set(VipData data)
    {
        var level = AccountDataManager.UserData?.PlayerVip.GetLevel(data.VIPID) ?? 0;
        SetActives(true);
        _sponsorBackground.SetSprite(data.ListItemBackground);
        _sponsorTitleLabel?.SetTextWithId(data.Name);
        _sponsorGrade?.Set(level);
        return level;
    }

    public void Hide() => SetActives(false);

    void SetActives(bool isShow)
    {
        _sponsorBackground.sceneObject.active = isShow;
        _sponsorTitleLabel?.sceneObject.active = isShow;
        _sponsorGrade?.sceneObject.active = isShow;
    }
}
