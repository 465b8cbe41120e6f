namespace Rules.Login.Records;

/// <summary>Where the game server is, and whether it takes players.</summary>
public sealed class ConnectData
{
    /// <summary>The text of a notice that pops up first, by its string id.</summary>
    [JsonAttrib] public string PopUpString { get; set; } = "";
    [JsonAttrib] public VersionState state { get; set; }
    [JsonAttrib] public string GameServerUrl { get; set; } = "";

    /// <summary>Where to get a newer client.</summary>
    [JsonAttrib] public string UpdateUrl { get; set; } = "";
    [JsonAttrib] public bool IsReview { get; set; }
}

public enum VersionState
{
    Stop = 0,
    Maintenance = 1,
    Service = 2,
    DownloadNewVersion = 3,
    test = 4,
    end = 5,
}

/// <summary>When the server rests.</summary>
public sealed class MaintenanceData
{
    [JsonAttrib] public DateTime start_date { get; set; }
    [JsonAttrib] public DateTime end_date { get; set; }
    [JsonAttrib] public int state { get; set; }
}
