namespace Game.Features.Gear.Manage;

/// <summary>A screen for one kind of gear, which is chosen before it opens and kept for the next visit.</summary>
public abstract class GearScreenMode : ScreenMode
{
    public eMenuMode menuMode { get; protected set; }

    /// <summary>The player is here.</summary>
    [Runtime] public bool isOn { get; private set; }

    public void SetMenuMode(eMenuMode mode) => menuMode = mode;

    public override void OnEnterMode()
    {
        base.OnEnterMode();
        isOn = true;
    }

    public override void OnLeaveMode()
    {
        base.OnLeaveMode();
        isOn = false;
        PerformanceCoordinationManager.Instance.UpdateOwnInfos();
    }
}
