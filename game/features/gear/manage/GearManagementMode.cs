namespace Game.Features.Gear.Manage;

/// <summary>Which kind of gear a gear screen shows.</summary>
public enum eMenuMode
{
    GLOVE_MODE = 0, ARMOR_MODE, VIP_MODE, OMEGA_MODE, BIO_MODE,
}

/// <summary>All gear of the player.</summary>
[Mode(GameType.GearManagementMode)]
public sealed class GearManagementMode : GearScreenMode;
