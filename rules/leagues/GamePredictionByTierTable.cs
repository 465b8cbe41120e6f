namespace Rules.Leagues;

/// <summary>What a guess costs and pays in a tier.</summary>
public sealed class GamePredictionByTierData
{
    [Column("Set_PackageIDForFailure")] public int PackageIDForFailure;
    [Column("Set_PackageIDForSuccess")] public int PackageIDForSuccess;
    public int TargetSelectCostValue;
    public int TargetSelectCostTypeID;
    public string TargetSelectCostType = "";
    public int UserTier;
    public int GamePredictionGroupID;
}

/// <summary>The bets of the master league.</summary>
public sealed class GamePredictionByTierContainer : TableContainer
{
    [Rows("GamePredictionGroupData")] public List<GamePredictionByTierData> Predictions = [];
}

/// <summary>Votes by their groups and the player's tier.</summary>
public sealed class GamePredictionByTierTable : BaseTable<(int Group, int Tier), GamePredictionByTierData, GamePredictionByTierContainer, GamePredictionByTierTable>
{
    public GamePredictionByTierData? GetGamePredictionGroupData(int groupId, int tier) => Get((groupId, tier));

    /// <summary>All tiers of a group, the lowest first.</summary>
    public List<GamePredictionByTierData> GetGroup(int groupId) => [.. Items.Values.Where(row => row.GamePredictionGroupID == groupId).OrderBy(row => row.UserTier)];

    protected override bool Build(StringBuilder message, GamePredictionByTierContainer container, bool checkValidity) =>
        AddRows(message, container.Predictions, row => (row.GamePredictionGroupID, row.UserTier));
}
