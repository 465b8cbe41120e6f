namespace Game.Features.Gear.Manage;

/// <summary>The power of a set in the list: in which grade the player has it, and whether the boxer uses it. Also what shows of it in a boxer's slot.</summary>
public sealed class UIOmegaItem : SceneComponent
{
    Action<UIOmegaItem>? _onClick;
    Action<UIItemSlotItem>? _onClickSlot;

    public UIOmegaElements _omegaUI = null!;
    public SceneObject? _equipLabel, _lockObject, _mark;
    public UINotificationIcon? _notiIcon;

    [Runtime] public OmegaLaboratoryData? TableData { get; private set; }

    [Runtime] public UIItemSlotItem? SlotItem { get; private set; }

    /// <summary>The player has all three gloves, or had them.</summary>
    [Runtime] public bool IsOmegaSetActived { get; private set; }

    /// <summary>What it does in the player's grade; of one that he lacks, what it would begin with.</summary>
    [Runtime] public GearOption? OptionData { get; private set; }

    public void SetItem(int charId, OmegaLaboratoryData data, Action<UIOmegaItem> onClick)
    {
        (TableData, _onClick, sceneObject.name) = (data, onClick, $"{data.OmegaSetID}");
        FindSetOption(data.OmegaSetID);
        _omegaUI.Set(IsOmegaSetActived ? OptionData : null, data);
        _lockObject?.active = !IsOmegaSetActived;
        _equipLabel?.active = AccountDataManager.UserData?.GetCharacterData(charId)?.IsEquippedOmega(data.OmegaSetID) == true;
        _notiIcon?.Format(data.OmegaSetID);
        _notiIcon?.Refresh();
    }

    public void SetMark(bool isChosen) => _mark?.active = isChosen;

    /// <param name="data">None: there is no power there.</param>
    public void SetSlotUI(OmegaSet? data, UIItemSlotItem slotItem, Action<UIItemSlotItem> slotClick)
    {
        (TableData, SlotItem, _onClickSlot) = (OmegaLaboratoryTable.Instance.Get(data?.set_id ?? 0), slotItem, slotClick);
        if (TableData == null)
        {
            HideUI();
            return;
        }
        FindSetOption(TableData.OmegaSetID);
        _omegaUI.Set(OptionData, TableData);
    }

    public void HideUI() => _omegaUI.Hide();

    public void OnClickItem()
    {
        _notiIcon?.OnClick();
        _onClick?.Invoke(this);
        if (SlotItem != null)
            _onClickSlot?.Invoke(SlotItem);
    }

    void FindSetOption(int omegaSetID)
    {
        var rarity = UIOmegaSetPanel.RarityOf(omegaSetID);
        IsOmegaSetActived = rarity >= (int)Rarity.Superior;
        OptionData = OmegaLaboratoryTable.Instance.GetOmegaSetOption(new() { set_id = omegaSetID, rarity = (byte)Math.Max(rarity, (int)Rarity.Superior) });
    }
}
