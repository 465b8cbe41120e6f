namespace Game.App.Modes;

/// <summary>Gear is rebuilt.</summary>
[Mode(GameType.GearModifyMode)]
public sealed class GearModifyMode : GearScreenMode;
