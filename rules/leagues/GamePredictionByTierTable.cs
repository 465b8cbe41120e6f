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
