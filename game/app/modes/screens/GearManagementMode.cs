namespace Game.App.Modes.Screens;

/// <summary>Which kind of gear a gear screen shows.</summary>
public enum eMenuMode
{
    GLOVE_MODE = 0, ARMOR_MODE, VIP_MODE, OMEGA_MODE, BIO_MODE,
}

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

/// <summary>All gear of the player.</summary>
[Mode(GameType.GearManagementMode)]
public sealed class GearManagementMode : GearScreenMode
{
    /// <summary>The bio gear that is looked at; 0 for none.</summary>
    public int BioGearID { get; private set; }

    public void SetBioGearID(int bioGearID) => (menuMode, BioGearID) = (eMenuMode.BIO_MODE, bioGearID);

    public void ResetModeItemData() => BioGearID = 0;
}
