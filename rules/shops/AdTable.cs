namespace Rules.Shops;

/// <summary>Where a film is offered.</summary>
public enum Group
{
    None,
    InGame,
}

/// <summary>A place in the game where watching a film pays.</summary>
public sealed class AdUnitData
{
    public int ID;
    public string Name = "";
    public Group Group;

    // Seconds until the next film, and how many come in a row.
    [Column("Cooldown")] public int CooldownSecs;
    public int StreakCount;

    // Numbers whose meaning is the place's own.
    [Column("Condition")] public string ParamCondition = "";
    [Column("Reward")] public string ParamReward = "";

    // Its names at the companies that show the films.
    public string AdmobID = "";
    public string AudienceID_aos = "";
    public string AudienceID_ios = "";
    public AdHost Host;

    public enum AdHost
    {
        Admob,
        Audience,
    }
}

/// <summary>What a watched advertisement gives.</summary>
public sealed class AdContainer : TableContainer
{
    [Column("UnlockTutorial")] public int UnlockTutorialId;
    [Column("UnlockIndicator")] public int UnlockIndicatorId;
    [Rows("AdUnits")] public List<AdUnitData> items = [];
}
