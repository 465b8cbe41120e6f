namespace Rules.Training;

/// <summary>What a member of the staff does.</summary>
public enum StaffOptionType
{
    IncreaseDefenceEvasion = 0,
    LeagueSearchFree = 1,
    EnergyBarFree = 2,
    HyperBoostFree = 3,
    SponsorActiveEasy = 4,
    IncreaseTireEffect = 5,
    IncreaseUpgradeEffect = 6,
}
