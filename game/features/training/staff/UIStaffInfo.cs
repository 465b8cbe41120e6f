namespace Game.Features.Training.Staff;

/// <summary>Who somebody of the staff is, and how long he still works for the player. He stands in the room himself.</summary>
public sealed class UIStaffInfo : SceneComponent
{
    readonly StaffModel _model = new();

    StaffProductItem? item;

    public UISprite background = null!;
    public UILabel nameLabel = null!, titleLabel = null!, desc01Label = null!, desc02Label = null!;

    /// <summary>He doesn't know the player yet; and when he will.</summary>
    public SceneObject lockObject = null!;
    public UILabel _unLockCondition = null!;

    /// <summary>How long he still works, or offers to come back for less.</summary>
    public UIRemainTime remainTimeLabel = null!;

    static StaffManager Manager => StaffManager.instance;

    public void Init(StaffProductItem staff)
    {
        item = staff;
        background.SetSprite(staff.IconImg);
        titleLabel.text = StringTable.Instance.GetItem(staff.StaffTitle);
        nameLabel.text = StringTable.Instance.GetItem(staff.StaffName);
        desc01Label.text = StringTable.Instance.GetItem(staff.StaffDesc01);
        desc02Label.text = StringTable.Instance.GetItem(staff.StaffDesc02);
        _unLockCondition.SetTextWithId("Scene_Staff_Later", AchievementTable.LevelOf(staff.UnlockAchvID));
        Refresh();
    }

    public void Refresh()
    {
        if (item is not { StaffOptionType: var type } staff)
            return;

        var (isActive, isBonus) = (Manager.IsPlayerStaffOfTypeActive(type), Manager.IsPlayerStaffOfTypeBonus(type));
        _model.Show(staff, isActive);
        lockObject.active = _unLockCondition.sceneObject.active = !Manager.IsPlayerStaffOfTypeUnlocked(type);
        remainTimeLabel.sceneObject.active = isActive || isBonus;
        remainTimeLabel.ChangeTimeLabelKey(isActive ? "Scene_Staff_Works" : "Scene_Staff_BonusTime", null);
        remainTimeLabel.Set(isActive ? Manager.GetPlayerStaffOfType(type)!.expired_datetime : Manager.GetBonusExpireTimeOfType(type));
    }

    public void Hide() => _model.Hide();

    protected override void Created() => remainTimeLabel.Finished += Manager.OnStaffInfoRefresh;
}
