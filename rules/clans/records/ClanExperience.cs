namespace Rules.Clans.Records;

/// <summary>What a clan needs for a level, and how many members it may then have.</summary>
public sealed class ClanLevelExpInfo
{
    [JsonAttrib] public short Level { get; set; }
    [JsonAttrib] public int Exp { get; set; }
    [JsonAttrib] public short MaxMemberCount { get; set; }
}
