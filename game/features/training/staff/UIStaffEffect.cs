namespace Game.Features.Training.Staff;

/// <summary>Says on another screen how long somebody of the staff still helps there. Hidden while nobody does.</summary>
public sealed class UIStaffEffect : SceneComponent
{
    Action? _onChange;

    public StaffOptionType type;
    public UIRemainTime _time = null!;
    public SceneObject _shown = null!;

    /// <param name="onChange">Somebody has come or gone, and what he changes on the screen with him.</param>
    public void Init(Action? onChange = null)
    {
        _onChange = onChange;
        Refresh();
    }

    public void Refresh()
    {
        var staff = StaffManager.instance.GetPlayerStaffOfType(type);
        _shown.active = staff != null && StaffManager.instance.IsPlayerStaffOfTypeActive(type);
        if (_shown.active)
            _time.Set(staff!.expired_datetime);
    }

    protected override void Enabled() => StaffManager.instance.onStaffInfoRefresh += Change;

    protected override void Disabled() => StaffManager.instance.onStaffInfoRefresh -= Change;

    protected override void Created() => _time.Finished += Change;

    void Change()
    {
        Refresh();
        _onChange?.Invoke();
    }
}
