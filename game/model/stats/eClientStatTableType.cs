namespace Game.Model.Stats;

/// <summary>Where a boxer's strength comes from. Each source has a table of its own.</summary>
public enum eClientStatTableType
{
    None = 0,
    LevelStat = 1,
    Gear = 2,
    Gym = 3,
    CostumeCollection = 4,
    Skill = 5,
    ClanBuff = 6,
    CostumeSet = 7,
    KnockOutBuff = 8,
    InGameBuff = 9,
    Buff = 10,
    BioGear = 11,
    BioGearCollection = 12,
}
