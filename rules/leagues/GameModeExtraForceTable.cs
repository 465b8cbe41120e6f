namespace Rules.Leagues;

/// <summary>A strength that a group of games gives.</summary>
public sealed class GameModeExtraForceData
{
    public int ExtraForceGroupID;
    public string ExtraForceType = "";
    public string ExtraForceTypeParameter1 = "";
    public string ExtraForceTypeParameter2 = "";
    public string ExtraForceTypeParameter3 = "";
    public int ExtraForceTypeValue;
    public string ListExpressDsec = "";
    public string ListExpressDsecImg = "";
    public int ExpressGroupNum;
    public string ExpressGroupNumDesc = "";
    public string ExpressGroupNumDescImg = "";
}

/// <summary>Extra strength of the master league.</summary>
public sealed class GameModeExtraForceContainer : TableContainer
{
    [Rows("ExtraForceGroupListData")] public List<GameModeExtraForceData> ExtraForces = [];
}

/// <summary>Extra strengths by their groups.</summary>
public sealed class GameModeExtraForceTable : BaseTable<int, List<GameModeExtraForceData>, GameModeExtraForceContainer, GameModeExtraForceTable>
{
    public List<GameModeExtraForceData>? GetGameModeExtraForceDataList(int extraForceGroupID) => Get(extraForceGroupID);

    protected override bool Build(StringBuilder message, GameModeExtraForceContainer container, bool checkValidity)
    {
        foreach (var group in container.ExtraForces.GroupBy(row => row.ExtraForceGroupID))
            Items[group.Key] = [.. group];
        return true;
    }
}
