namespace Rules.Story;

/// <summary>The opponents of the arcade.</summary>
public sealed class ArcadeNpcContainer : TableContainer
{
    [Rows("ArcadeNpcData")] public List<ArcadeNpcData> items = [];
    [Rows("GroupingTable")] public List<NpcGroupData> groups = [];
}

/// <summary>
/// The opponents by their numbers, and the ladder on which the player beats them one after another: by difficulty, then by group, then
/// by their place in it.
/// </summary>
public sealed class ArcadeNpcTable : BaseTable<int, ArcadeNpcData, ArcadeNpcContainer, ArcadeNpcTable>
{
    public const int InvalidNpcId = 0, InvalidIndex = -1;

    readonly List<ArcadeNpcData> opponentList = [];
    readonly List<NpcGroupData> groupList = [];
    readonly Dictionary<int, NpcGroupData> opponentGroupTable = [];

    public int opponentCount => opponentList.Count;

    public int difficultyMin { get; private set; } = int.MaxValue;

    public int difficultyMax { get; private set; } = int.MinValue;

    public NpcGroupData? trainingGroup { get; private set; }

    public ArcadeNpcData? GetNpcData(int npcId) => Get(npcId);

    public NpcGroupData? GetOpponentGroup(int npcId) => opponentGroupTable.GetValueOrDefault(npcId);

    public int GetOpponentIndex(int npcId) => opponentList.FindIndex(row => row.NpcID == npcId);

    public ArcadeNpcData? GetOpponent(int index) => opponentList.ElementAtOrDefault(index);

    public ArcadeNpcData? GetPrevOpponent(int npcId) => GetOpponentIndex(npcId) is >= 0 and var place ? GetOpponent(place - 1) : null;

    public ArcadeNpcData? GetNextOpponent(int npcId) => GetOpponentIndex(npcId) is >= 0 and var place ? GetOpponent(place + 1) : null;

    public int GetGroupCount(int difficulty) => groupList.Count(group => group.Difficult == difficulty);

    /// <summary>The groups of a difficulty stand in their order.</summary>
    public NpcGroupData? GetGroupDataByIndex(int difficulty, int index) => groupList.Where(group => group.Difficult == difficulty).ElementAtOrDefault(index);

    public NpcGroupData? GetGroupData(int difficulty, int groupId) => groupList.Find(group => group.Difficult == difficulty && group.GroupID == groupId);

    /// <summary>Groups of another difficulty are no neighbours.</summary>
    public NpcGroupData? GetPrevGroup(int difficulty, int groupId) => Neighbour(difficulty, groupId, -1);

    public NpcGroupData? GetNextGroup(int difficulty, int groupId) => Neighbour(difficulty, groupId, 1);

    public List<NpcGroupData> GetGroupDataList() => [.. groupList];

    /// <summary>Group and place of an opponent; 0 and 0 outside the ladder.</summary>
    public bool IndexNpc(int npcId, out int chapter, out int index)
    {
        var group = GetOpponentGroup(npcId);
        (chapter, index) = (group?.GroupID ?? 0, group?.NpcIdxList.IndexOf(npcId) ?? 0);
        return true;
    }

    public override void Release()
    {
        base.Release();
        opponentList.Clear();
        groupList.Clear();
        opponentGroupTable.Clear();
        (difficultyMin, difficultyMax, trainingGroup) = (int.MaxValue, int.MinValue, null);
    }

    protected override bool Build(StringBuilder message, ArcadeNpcContainer container, bool checkValidity)
    {
        foreach (var row in container.items)
        {
            if (!NpcMissionTable.Instance.Exists(row.NpcMissionID))
                return Fail(message, $"Npc {row.NpcID} is not have mission id : {row.NpcMissionID}");
            if (!Items.TryAdd(row.NpcID, row))
                return Fail(message, $"Arcade Npc:{row.NpcID} is Duplicate!");
        }

        if (container.groups.Count == 0)
            return Fail(message, "GroupList is null or empty ");

        trainingGroup = container.groups.FindLast(group => group.isTraining);
        groupList.AddRange(container.groups.Where(group => !group.isTraining)
            .DistinctBy(group => (group.Difficult, group.GroupID)).OrderBy(group => group.Difficult).ThenBy(group => group.GroupID));
        foreach (var group in groupList)
        {
            foreach (var npcId in group.NpcIdxList)
            {
                if (!opponentGroupTable.TryAdd(npcId, group))
                    return Fail(message, $"Npc {npcId} stands twice in the ladder");
                if (GetNpcData(npcId) is { } row)
                    opponentList.Add(row);
            }
        }

        if (groupList.Count > 0)
            (difficultyMin, difficultyMax) = (groupList[0].Difficult, groupList[^1].Difficult);
        return Succeed(message, Items.Count);
    }

    NpcGroupData? Neighbour(int difficulty, int groupId, int step)
    {
        var place = groupList.FindIndex(group => group.Difficult == difficulty && group.GroupID == groupId);
        return place >= 0 && groupList.ElementAtOrDefault(place + step) is { } other && other.Difficult == difficulty ? other : null;
    }
}
