namespace Game.App.Modes.Screens;

/// <summary>Gear is rebuilt.</summary>
[Mode(GameType.GearModifyMode)]
public sealed class GearModifyMode : GearScreenMode;
