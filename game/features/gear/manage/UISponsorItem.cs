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
