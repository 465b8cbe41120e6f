namespace Rules.Clans.Records;

/// <summary>A boss whom the clan fights.</summary>
public sealed class ClanBossInfo
{
    [JsonAttrib] public int BossIdx { get; set; }
}

/// <summary>A member of the clan, as the boss has met him.</summary>
public sealed class ClanMemberInfoEx : ClanMemberInfo
{
    public long ClanIdx { get; set; }
}
