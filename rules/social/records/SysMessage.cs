namespace Rules.Social.Records;

/// <summary>News for everybody: a text, or the id of one that the game has in all languages.</summary>
public sealed class SysMessage
{
    [JsonAttrib(Name = "MESSAGE")] public string Message { get; set; } = "";
    [JsonAttrib(Name = "START_DATE")] public DateTime startDate { get; set; }
    [JsonAttrib(Name = "END_DATE")] public DateTime endDate { get; set; }

    /// <summary>The code of the coupon that it offers; empty for other news.</summary>
    [JsonAttrib(Name = "COUPON_CODE")] public string Coupon { get; set; } = "";
}

/// <summary>All news that run now, under "SYSTEM_MSG_LIST".</summary>
public sealed class SystemMessagePackage
{
    [JsonAttrib] public string MessageKey { get; set; } = "";
    [JsonAttrib] public List<SysMessage> MessageList { get; set; } = [];
}

/// <summary>Luck of one player that all others hear of.</summary>
public sealed class GameMessage
{
    [JsonAttrib(Name = "MEMBERIDX")] public long MemberIdx { get; set; }
    [JsonAttrib(Name = "NAME", NameOf = nameof(MemberIdx))] public string Name { get; set; } = "";
    [JsonAttrib(Name = "TYPE")] public eSystemMessageType Type { get; set; }

    /// <summary>The box from which it came.</summary>
    [JsonAttrib(Name = "VALUE")] public int Value { get; set; }
    [JsonAttrib(Name = "SEND_DATE")] public DateTime sendDate { get; set; }
    [JsonAttrib(Name = "GEARITEM")] public GearItem? GearItem { get; set; }
}

/// <summary>The latest of them, under "GAME_MSG_LIST".</summary>
public sealed class GameMessagePackage
{
    [JsonAttrib] public string MessageKey { get; set; } = "";
    [JsonAttrib] public List<GameMessage> MessageList { get; set; } = [];
}
