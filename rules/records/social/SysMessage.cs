namespace Rules.Records.Social;

/// <summary>News for everybody: a text, or the id of one that the game has in all languages.</summary>
public sealed class SysMessage
{
    [JsonAttrib(Name = "MESSAGE")] public string Message { get; set; } = "";
    [JsonAttrib(Name = "START_DATE")] public DateTime startDate { get; set; }
    [JsonAttrib(Name = "END_DATE")] public DateTime endDate { get; set; }
}

/// <summary>All news that run now, under "SYSTEM_MSG_LIST".</summary>
public sealed class SystemMessagePackage
{
    [JsonAttrib] public string MessageKey { get; set; } = "";
    [JsonAttrib] public List<SysMessage> MessageList { get; set; } = [];
}
