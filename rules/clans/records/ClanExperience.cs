namespace Rules.Clans.Records;

/// <summary>What an action of the player did to the clan's experience.</summary>
public sealed class ClanExpChangeInfo
{
    [JsonAttrib] public bool IsLevelUp { get; set; }
    [JsonAttrib] public short NewLevel { get; set; }
    [JsonAttrib] public int AcquireExp { get; set; }
    [JsonAttrib] public int NewClanAccrueExp { get; set; }

    /// <summary>What the player alone has gathered for the clan.</summary>
    [JsonAttrib] public int NewMemberPrivateExp { get; set; }
}

/// <summary>What a clan needs for a level, and how many members it may then have.</summary>
public sealed class ClanLevelExpInfo
{
    [JsonAttrib] public short Level { get; set; }
    [JsonAttrib] public int Exp { get; set; }
    [JsonAttrib] public short MaxMemberCount { get; set; }
}
