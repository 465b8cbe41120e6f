namespace Game.Features.Training.Staff;

/// <summary>Somebody in the list of the staff: whether he works for the player, for how long, and what he offers.</summary>
public sealed class StaffListItem : SceneComponent
{
    Action? _onClick;
    StaffProductItem? _item;
    DateTime? _until;

    public UISprite staffIcon = null!;
    public UILabel nameLabel = null!, _state = null!;
    public UIRemainTime remainTimeLabel = null!;

    /// <summary>Today he works for nothing; he comes back for less; he does not know the player yet.</summary>
    public SceneObject _markIcon = null!, bonusObject = null!, lockObject = null!;
    public SceneObject selectObject = null!, unlockFx = null!;

    public UINotificationIcon newIcon = null!;

    /// <summary>Names of sounds: somebody begins, or stays longer.</summary>
    public string hireAudioId = "", extendAudioId = "";

    public void Init(StaffProductItem? item, Action<StaffProductItem> onClick)
    {
        sceneObject.active = item != null;
        if (item == null)
            return;

        (_item, _onClick, _until) = (item, () => onClick(item), null);
        staffIcon.SetSprite(item.IconImg);
        nameLabel.text = StringTable.Instance.GetItem(item.StaffName);
        newIcon.Format(item.StaffID);
        unlockFx.active = false;
        Refresh();
    }

    public void SetSelectOverlay(StaffProductItem current) => selectObject.active = _item == current;

    public void Refresh()
    {
        if (_item is not { } item)
            return;

        var (staff, type) = (StaffManager.instance, item.StaffOptionType);
        var (isKnown, isActive) = (staff.IsPlayerStaffOfTypeUnlocked(type), staff.IsPlayerStaffOfTypeActive(type));
        var isToday = isKnown && staff.IsTodaysStaff(item.StaffID) && !staff.IsRewardedTodayStaff();
        (_markIcon.active, lockObject.active, bonusObject.active) = (isToday, !isKnown, !isToday && staff.IsPlayerStaffOfTypeBonus(type));
        staffIcon.alpha = isKnown ? 1 : 0.45f;
        newIcon.Refresh();

        // Whoever sees him for the first time sees it happen, also when news of the staff come meanwhile.
        if (isKnown && item.LinkedId > 0 && !StaffManager.IsStaffChecked(item.StaffID))
        {
            unlockFx.active = true;
            StaffManager.SetStaffAsChecked(item.StaffID);
        }

        (remainTimeLabel.sceneObject.active, _state.sceneObject.active) = (isActive, !isActive);
        _state.text = isToday ? StringTable.Instance.GetItem("Scene_Staff_Today")
            : bonusObject.active ? StringTable.Instance.GetItem("Scene_Staff_Bonus")
            : isKnown ? StringTable.Instance.GetItem("Scene_Staff_Idle")
            : StringTable.Instance.Format("Scene_Staff_Later", AchievementTable.LevelOf(item.UnlockAchvID)) ?? "";

        var until = isActive ? staff.GetPlayerStaffOfType(type)!.expired_datetime : default;
        if (isActive)
            remainTimeLabel.Set(until);
        if (until > _until)
            Sounds.Play(_until == default(DateTime) ? hireAudioId : extendAudioId);
        _until = until;
    }

    public void OnClick() => _onClick?.Invoke();

    protected override void Created() => remainTimeLabel.Finished += Refresh;

    /// <summary>No time runs here for his offer, and it ends all the same.</summary>
    protected override void EachFrame()
    {
        if (bonusObject.active && _item is { } item && !StaffManager.instance.IsPlayerStaffOfTypeBonus(item.StaffOptionType))
            Refresh();
    }
}
