namespace Game.Features.Training.Staff;

/// <summary>People who can work for the player: the list, and beside it the chosen one with what he wants.</summary>
public sealed class UIStaffPanel : UIPanelActivity
{
    /// <summary>The one who shows first.</summary>
    public static readonly IntentKey<StaffProductItem> StaffProductItem = new();

    /// <summary>In the order in which they join.</summary>
    List<StaffProductItem> staffItem = [];
    StaffProductItem? current;

    public StaffListItem[] _rows = [];
    public UIStaffInfo staffInfo = null!;
    public UIStaffControl staffControl = null!;
    public UICustomButton _everybody = null!;

    /// <summary>What hiring has earned.</summary>
    public UILabel _thanks = null!;
    public ProgressBar _points = null!;

    static int MostPoints => (int)ConstantTable.Instance[ConstantsType.StaffCommissionPointMaxValue];

    static StaffManager Manager => StaffManager.instance;

    public override void HandleContext(Intent it)
    {
        base.HandleContext(it);
        current = it.Get(StaffProductItem);
    }

    public override IBackup Backup() => new Chosen(current);

    /// <summary>Whoever fetched gold or diamonds finds the same one.</summary>
    public override void Restore(IBackup? backup)
    {
        base.Restore(backup);
        if (backup is Chosen { Staff: { } before })
            OnSelectStaff(before);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        staffItem = [.. StaffProductTable.Instance.GetStaffItemList().OrderBy(row => row.LinkedId)];

        // Without a wish, whoever works for nothing today comes first.
        var first = current ?? staffItem.Find(row => Manager.IsTodaysStaff(row.StaffID)) ?? staffItem[0];
        current = null;
        Refresh();
        OnSelectStaff(first);
        Manager.onStaffInfoRefresh += RefreshStaffInfo;
        GameManager.onSceneChanged += OnSceneChanged;
        Manager.RequestUPdateStaffInfo(forceUpdate: false);
    }

    /// <summary>Fills the list.</summary>
    public override void Refresh()
    {
        base.Refresh();
        for (var i = 0; i < _rows.Length; i++)
            _rows[i].Init(staffItem.ElementAtOrDefault(i), OnSelectStaff);
        ShowPoints();
    }

    public override void OnExit()
    {
        Manager.onStaffInfoRefresh -= RefreshStaffInfo;
        GameManager.onSceneChanged -= OnSceneChanged;
        staffInfo.Hide();
        base.OnExit();
    }

    public void OnClick_AllStaffHire() => UIAllStaffHirePopup.Show();

    void OnSelectStaff(StaffProductItem staff)
    {
        if (staff == current)
            return;

        current = staff;
        staffControl.Init(staff);
        staffInfo.Init(staff);
        foreach (var row in _rows)
            row.SetSelectOverlay(staff);
        if (Manager.IsPlayerStaffOfTypeUnlocked(staff.StaffOptionType))
            StaffManager.SetStaffAsChecked(staff.StaffID);
    }

    /// <summary>Somebody came, stays longer or left.</summary>
    void RefreshStaffInfo()
    {
        staffControl.Refresh();
        staffInfo.Refresh();
        foreach (var row in _rows)
            row.Refresh();
        ShowPoints();
    }

    void ShowPoints()
    {
        _thanks.text = StringTable.Instance.Format("Scene_Staff_Thanks", Manager.commissionPoint, MostPoints) ?? "";
        _points.value = Manager.commissionPoint / (float)MostPoints;
        _everybody.isEnabled = Manager.IsAllStaffUnlocked();
        _everybody.SetDisableToastStringID("Scene_Staff_NotAll");
    }

    /// <summary>The room has its place for him only now.</summary>
    void OnSceneChanged(GameSceneData scene) => staffInfo.Refresh();

    sealed record Chosen(StaffProductItem? Staff) : IBackup;
}
