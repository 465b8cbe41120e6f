namespace Rules.Clans.Records;

/// <summary>A boss whom the clan fights.</summary>
public sealed class ClanBossInfo
{
    [JsonAttrib] public int BossIdx { get; set; }
}

/// <summary>What a member of the clan did against him.</summary>
public sealed class ClanMemberInfoEx
{
    [JsonAttrib] public int boss_playcount { get; set; }
    [JsonAttrib] public long last_boss_score { get; set; }
}
