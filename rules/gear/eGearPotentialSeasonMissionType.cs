namespace Rules.Gear;

/// <summary>What a mission of the gear season counts.</summary>
public enum eGearPotentialSeasonMissionType
{
    PlayOnEquipGroup = 0, PlayOnEquipGear, VictoryOnEquipGroup, VictoryOnEquipGear, GearUpgrade, GearGradeUp, GearOptionChange,
    PlayGame, WinGame,
}
