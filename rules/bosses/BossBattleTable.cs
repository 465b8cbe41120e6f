namespace Rules.Bosses;

/// <summary>The bosses, their stages and gifts.</summary>
public sealed class BossBattleContainer : TableContainer
{
    [Rows("BossBattleStageGroupData")] public List<BossBattleStageGroupData> BossBattleStageGroupDataList = [];
    [Rows("BossCharacterData")] public List<BossCharacterData> BossCharacterDataList = [];
    [Rows("BossCharacterCostumeSetData")] public List<BossCharacterCostumeSetData> BossCharacterCostumeSetDataList = [];
    [Rows("InGameDialogData")] public List<InGameDialogData> InGameDialogDataList = [];
    [Rows("BossBattleQteData")] public List<BossBattleQteData> BossBattleQteDataList = [];
    [Rows("BossBattleList")] public List<BossBattleListData> BossBattleListDataList = [];
    [Rows("ClanBossBattleList")] public List<ClanBossBattleListData> ClanBattleListData = [];
    [Rows("ClanBossBreakRewardList")] public List<ClanBossBreakRewardData> ClanBossBreakRewardData = [];
    [Rows("ClanBossPlayRewardList")] public List<ClanBossPlayRewardData> ClanBossPlayRewardData = [];
}

/// <summary>The bosses of events and of clans. Nothing is found by a key alone: each kind of row has its look-up.</summary>
public sealed class BossBattleTable : BaseTable<int, BossBattleQteData, BossBattleContainer, BossBattleTable>
{
    /// <summary>Boxers of a player who meet a boss, one after another.</summary>
    public const int Team = 3;

    const string NobodysName = "BossName0001";

    // In the order of the file, which whoever looks through all of them relies on.
    public Dictionary<int, List<BossBattleStageGroupData>> StageGroupDict { get; private set; } = [];
    public Dictionary<int, BossCharacterData> BossCharacterDataDict { get; private set; } = [];
    public Dictionary<int, BossCharacterCostumeSetData> BossCharacterCostumeSetDataDict { get; private set; } = [];

    /// <summary>Several lines may share an id: they come one after another.</summary>
    public Dictionary<int, List<InGameDialogData>> InGameDialogDataDict { get; private set; } = [];
    public Dictionary<int, BossBattleQteData> QteDataDict { get; private set; } = [];
    public Dictionary<int, BossBattleListData> BossBattleListDataDict { get; private set; } = [];
    public List<ClanBossBattleListData> ClanBossBattleDataList { get; private set; } = [];
    public Dictionary<int, List<ClanBossBreakRewardData>> ClanBossBreakRewardListDic { get; private set; } = [];
    public Dictionary<int, List<ClanBossPlayRewardData>> ClanBossPlayRewardListDic { get; private set; } = [];

    public override int Count => BossCharacterDataDict.Count;

    public override void Release() => ReleaseAll();

    public void ReleaseAll()
    {
        StageGroupDict = [];
        BossCharacterDataDict = [];
        BossCharacterCostumeSetDataDict = [];
        InGameDialogDataDict = [];
        QteDataDict = [];
        BossBattleListDataDict = [];
        (ClanBossBattleDataList, ClanBossBreakRewardListDic, ClanBossPlayRewardListDic) = ([], [], []);
    }

    // ---- bosses of events ----

    public List<BossBattleStageGroupData>? GetStageGroupDataList(int id) => StageGroupDict.GetValueOrDefault(id);

    public BossBattleStageGroupData? GetStageGroupData(int stageID, int stageNumber) =>
        GetStageGroupDataList(stageID)?.Find(stage => stage.StageNumber == stageNumber);

    public BossCharacterData? GetBossCharacterData(int id) => BossCharacterDataDict.GetValueOrDefault(id);

    /// <summary>He who opens a stage.</summary>
    public BossCharacterData? GetFirstBoss(BossBattleStageGroupData? stage) => stage is { bossCharacterIDList: [var first, ..] } ? GetBossCharacterData(first) : null;

    public BossCharacterCostumeSetData? GetBossCharacterCostumeSetData(int id) => BossCharacterCostumeSetDataDict.GetValueOrDefault(id);

    public BossBattleQteData? GetBossBattleQteData(int qteID) => QteDataDict.GetValueOrDefault(qteID);

    /// <summary>The tests of one stage by their ids; an id that leads nowhere has none.</summary>
    public Dictionary<int, BossBattleQteData?>? GetQteDataDictionaryByCurrentStage(int stageID, int stageNumber) =>
        GetStageGroupData(stageID, stageNumber) is not { } stage ? null
            : new[] { stage.IntroQTEID }.Concat(stage.PhaseChangeQTEIDList).Append(stage.VictoryQTEID).Distinct().ToDictionary(id => id, GetBossBattleQteData);

    public Dictionary<int, BossBattleListData> GetBossBattleListDataDict() => BossBattleListDataDict;

    // ---- bosses of clans ----

    public ClanBossBattleListData? GetClanBoss(int id) => ClanBossBattleDataList.Find(boss => boss.ID == id);

    /// <summary>A key of the texts.</summary>
    public string GetClanBossName(int id) => GetFirstBoss(GetStageGroupDataList(id)?.FirstOrDefault())?.Name ?? NobodysName;

    public ClanBossBattleListData? GetNextRotateClanBoss(int id) => ClanBossBattleDataList.Count == 0 ? null
        : ClanBossBattleDataList[(ClanBossBattleDataList.FindIndex(boss => boss.ID == id) + 1) % ClanBossBattleDataList.Count];

    public List<ClanBossBreakRewardData>? GetClanBossBreakRewardList(int clanBossIdx) =>
        GetClanBoss(clanBossIdx) is { } boss ? ClanBossBreakRewardListDic.GetValueOrDefault(boss.ClanBossBreakRewardId) : null;

    /// <summary>What the clan gets for so much of him. Whoever broke all of him gets the last.</summary>
    public ClanBossBreakRewardData? GetClanBossBreakReward(int clanBossIdx, float hpPercent) => GetClanBossBreakRewardList(clanBossIdx) is not { } steps ? null
        : hpPercent >= 100 ? steps[^1] : steps.Find(step => step.MinHP <= hpPercent && hpPercent < step.MaxHP);

    public ClanBossBreakRewardData? GetClanBossBreakRewardData(int bossIndex, int packageID) =>
        GetClanBossBreakRewardList(bossIndex)?.Find(step => step.RewardPackageID == packageID);

    public List<ClanBossPlayRewardData>? GetClanBossPlayRewardDataList(int clanBossIdx) =>
        GetClanBoss(clanBossIdx) is { } boss ? ClanBossPlayRewardListDic.GetValueOrDefault(boss.ClanBossPlayRewardId) : null;

    /// <summary>What a score against him pays. Whoever broke him gets the last.</summary>
    public ClanBossPlayRewardData? GetClanBossPlayReward(int clanBossIdx, long playScore, bool isBreak) => GetClanBossPlayRewardDataList(clanBossIdx) is not { } steps ? null
        : isBreak ? steps[^1] : steps.Find(step => step.MinScore <= playScore && playScore < step.MaxScore);

    public ClanBossPlayRewardData? GetClanBossPlayRewardWithPackageID(int clanBossIdx, int packageID) =>
        GetClanBossPlayRewardDataList(clanBossIdx)?.Find(step => step.RewardPackageID == packageID);

    protected override bool Build(StringBuilder message, BossBattleContainer container, bool checkValidity)
    {
        ReleaseAll();
        StageGroupDict = container.BossBattleStageGroupDataList.GroupBy(stage => stage.ID).ToDictionary(group => group.Key, group => group.ToList());
        if (!Take(message, container.BossCharacterDataList, BossCharacterDataDict, row => row.ID)
            || !Take(message, container.BossCharacterCostumeSetDataList, BossCharacterCostumeSetDataDict, row => row.ID))
            return false;

        InGameDialogDataDict = container.InGameDialogDataList.GroupBy(line => line.ID).ToDictionary(lines => lines.Key, lines => lines.ToList());
        if (!Take(message, container.BossBattleQteDataList, QteDataDict, row => row.ID) || !Take(message, container.BossBattleListDataList, BossBattleListDataDict, row => row.ID))
            return false;

        ClanBossBattleDataList = [.. container.ClanBattleListData.OrderBy(boss => boss.Order)];

        // A row that nobody can read is a fault of the table, not of the fight that needs it.
        ClanBossBattleDataList.ForEach(static boss => _ = boss.PhaseHPList);
        ClanBossBreakRewardListDic = container.ClanBossBreakRewardData.GroupBy(step => step.ClanBossBreakRewardId)
            .ToDictionary(steps => steps.Key, steps => steps.OrderBy(step => step.MinHP).ToList());
        ClanBossPlayRewardListDic = container.ClanBossPlayRewardData.GroupBy(step => step.ClanBossPlayRewardGroupId)
            .ToDictionary(steps => steps.Key, steps => steps.OrderBy(step => step.MinScore).ToList());
        return true;
    }

    bool Take<T>(StringBuilder message, List<T> rows, Dictionary<int, T> index, Func<T, int> idOf)
    {
        foreach (var row in rows)
        {
            if (index.TryAdd(idOf(row), row))
                continue;

            message.Append($"Build Failed : {XmlFileName}\n  [Cause: ID : {idOf(row)} is Conflicts!]\n  [Reason: This data is already cached!]\n");
            return false;
        }

        return true;
    }
}
