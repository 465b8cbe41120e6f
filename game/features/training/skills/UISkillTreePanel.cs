namespace Game.Features.Training.Skills;

/// <summary>Where a boxer learns skills, trains them, and takes up to four of them into the ring.</summary>
public sealed class UISkillTreePanel : UIPanelActivity
{
    /// <summary>What the three tabs show.</summary>
    static readonly SkillType[][] _kinds = [[SkillType.ACTIVE], [SkillType.BUFF, SkillType.PASSIVE, SkillType.ACQUIRE], [SkillType.STANCE]];

    SkillItemData? _current;
    List<SkillItemData> _shown = [];

    public UILabelHelper _points = null!;
    public UISkillTreeSlot[] _slots = [];
    public UISkillTreeTab[] _tabs = [];
    public UIRecyclingScrollView _scrollView = null!;
    public UISkillDetail _detail = null!;

    [Runtime] public int Kind { get; private set; }

    static AccountCharacterData? Boxer => AccountDataManager.UserData is { } player ? player.GetCharacterData(player.MainCharacterID) : null;

    public override void OnEnter()
    {
        base.OnEnter();
        AccountDataManager.InitViewCharacter();
        Select(0);

        // A plus at each skill says what is open.
        foreach (var row in SkillTable.Instance.Skills.Where(row => Boxer is { } boxer && NotificationManager.Skill.IsExist(row.Skill_ID, boxer.ID)))
            NotificationManager.Skill.Reset(row.Skill_ID, Boxer!.ID);
    }

    public override void OnExit()
    {
        // The boxer fights with what was chosen here.
        AccountDataManager.InitViewCharacter();
        base.OnExit();
    }

    public void Select(int kind)
    {
        Kind = kind;
        for (var i = 0; i < _tabs.Length; i++)
            _tabs[i]._selected.active = i == kind;
        _shown =
        [
            .. SkillTable.Instance.Skills.Where(row => SkillUtility.IsForPlayers(row) && _kinds[kind].Contains(row.Skill_Type))
                .OrderBy(row => row.Control).ThenBy(row => row.Unlock_LV).ThenBy(row => row.Skill_ID),
        ];
        _current = _shown.Find(row => Boxer?.IsEquippedSkill(row.Skill_ID) ?? false) ?? _shown.FirstOrDefault();
        Refresh();
        _scrollView.ResetPosition();
    }

    public override void Refresh()
    {
        base.Refresh();
        if (Boxer is not { } boxer)
            return;

        _points.DoRefresh([boxer.GetSkillPoint()]);
        foreach (var slot in _slots)
            slot.Show(boxer.GetEquippedSkillSlot(slot.slotIdx) is { } place, boxer.GetEquippedSkill(slot.slotIdx)?.data, _current);
        _scrollView.Initialization(_shown.Count, OnScrolling);
        _scrollView.RefreshAll();
        if (_current != null)
            _detail.Show(boxer, _current);
    }

    /// <summary>Looks at a skill closely.</summary>
    public void Choose(SkillItemData row)
    {
        _current = row;
        Refresh();
    }

    /// <summary>Buys the next place for a skill.</summary>
    public void OpenSlot(int slotIdx)
    {
        if (Boxer?.GetPurchasableSlot() is not { } next || next.SlotIdx != slotIdx)
            return;

        UIPopupUtil.ShowSkillSlotPurchasePopup(next, () =>
        {
            if (!UIPopupShortcut.CheckMoney(next.Price, next.PriceType))
                return;

            UIPopupManager.instance.ClosePopup();
            SkillService.PurchaseSlot((byte)next.SlotIdx, After);
        });
    }

    public void OnClickLearn()
    {
        if (_current is { } row && Boxer is { } boxer)
            SkillService.PurchaseSkill(boxer.ID, row.Skill_ID, (result, _, _) => After(result));
    }

    /// <summary>Into the first free slot, else in place of the skill in the last one.</summary>
    public void OnClickUse()
    {
        if (_current is not { } row || Boxer is not { } boxer || boxer.GetOwnedSkill(row.Skill_ID) is not { } skill)
            return;

        var slot = boxer.FindSkillSlotToEquip(skill) ?? boxer.GetEquippedSkillSlots().LastOrDefault(place => place.SlotIdx > SkillTable.STANCE_SLOTIDX);
        if (slot != null)
            SkillService.EquipSkill(boxer.ID, row.Skill_ID, slot.SlotIdx, (result, _) => After(result));
    }

    public void OnClickPutAway()
    {
        if (Boxer is { } boxer && boxer.GetEquippedSkillSlots().Find(place => place.EquippedSkillId == _current?.Skill_ID) is { } slot)
            SkillService.UnEquipSkill(boxer.ID, slot.SlotIdx, (result, _) => After(result));
    }

    /// <summary>One level more for one of the three abilities.</summary>
    public void Train(int ability)
    {
        if (_current is not { } row || Boxer is not { } boxer)
            return;

        var increases = new byte[row.Abilities.Length];
        increases[ability] = 1;
        SkillService.RequestUpgradeAbility(boxer.ID, row, increases, (result, _, _) => After(result));
    }

    public void OnClickReset() => UIPopupUtil.ShowCommonPopup(
        StringTable.Instance.GetItem("Popup_SkillReset_Title"), StringTable.Instance.Format("Popup_SkillReset_Desc", Constants.instance.ResetSkillPoint) ?? "",
        eCommonPopupType.OK_CANCEL, () =>
        {
            if (Boxer is { } boxer && UIPopupShortcut.CheckMoney(Constants.instance.ResetSkillPoint, RewardTypes.REWARD_CASH))
                SkillService.RequestResetSkillPoint(boxer.ID, After);
        }, null);

    void After(QuorinsResult result)
    {
        if (result.isSuccess)
            Refresh();
    }

    void OnScrolling(UIRecyclingListItem entry, int index)
    {
        if (_shown.ElementAtOrDefault(index) is { } row && Boxer is { } boxer)
            entry.GetComponent<UISkillTreeItem>()?.Show(boxer, row, row == _current, Choose);
    }
}
