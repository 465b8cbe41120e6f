namespace Game.Features.Training.Staff;

/// <summary>Says on another screen how long somebody of the staff still helps there. Hidden while nobody does.</summary>
public sealed class UIStaffEffect : SceneComponent
{
    Action? _onExpire;

    public StaffOptionType type;
    public UIRemainTime _time = null!;
    public SceneObject _shown = null!;

    public void Init(Action? onExpire = null)
    {
        _onExpire = onExpire;
        Refresh();
    }

    public void Refresh()
    {
        var staff = StaffManager.instance.GetPlayerStaffOfType(type);
        _shown.active = staff != null && StaffManager.instance.IsPlayerStaffOfTypeActive(type);
        if (_shown.active)
            _time.Set(staff!.expired_datetime);
    }

    protected override void Enabled() => StaffManager.instance.onStaffInfoRefresh += Refresh;

    protected override void Disabled() => StaffManager.instance.onStaffInfoRefresh -= Refresh;

    protected override void Created() => _time.Finished += () =>
    {
        Refresh();
        _onExpire?.Invoke();
    };
}
