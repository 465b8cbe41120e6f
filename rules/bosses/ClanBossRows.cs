namespace Rules.Bosses;

/// <summary>A boss whom a clan fights together. His stages have his number too.</summary>
public sealed class ClanBossBattleListData
{
    public int ID;

    /// <summary>After the last one comes the first again.</summary>
    public int Order;
    public int ClanBossBreakRewardId;
    public int ClanBossPlayRewardId;
    [Column("SelectBackground")] public string SelctBossPanelBackGround = "";
    [Column("BackgroundName")] public string BackGroundName = "";
    public int UnlockID;
    public string UnlockString = "";
    public long BossHp;

    /// <summary>What he must lose in each phase.</summary>
    [Column("PhaseHP")] public string _phaseHPStringList = "";

    public List<long> PhaseHPList => field ??= ParsePhases();

    List<long> ParsePhases()
    {
        try
        {
            return [.. _phaseHPStringList.Split(',').Where(_ => _phaseHPStringList.Length > 0).Select(piece => long.Parse(piece, CultureInfo.InvariantCulture)).Where(hp => hp > 0)];
        }
        catch (Exception fault) when (fault is FormatException or OverflowException)
        {
            throw new FormatException($"[ClanBossBattleList] Parsing Error: {nameof(_phaseHPStringList)}\n * ID: {ID}\n * ID: {_phaseHPStringList}\n", fault);
        }
    }
}

/// <summary>What breaking so much of him pays.</summary>
public sealed class ClanBossBreakRewardData
{
    public int ClanBossBreakRewardId;
    public string RewardGuide = "";
    public int RewardPackageID;

    // Percent; the upper end belongs to the next gift.
    public int MinHP;
    public int MaxHP;
}

/// <summary>What a score against him pays.</summary>
public sealed class ClanBossPlayRewardData
{
    [Column("ClanBossPlayRewardGroupId")] public int ClanBossPlayRewardGroupId;
    public string RewardRank = "";
    public string RewardGuide = "";
    public int MinScore;
    public int MaxScore;
    public int RewardPackageID;
}
