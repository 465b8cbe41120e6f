namespace Rules.Leagues;

/// <summary>The star points that a player keeps who once had so many.</summary>
public sealed class StarpointDropProtectData
{
    public int BestStarpointRange;
    public int StarpointDropProtectValue;
}

/// <summary>Where a defeat costs no star points.</summary>
public sealed class StarpointDropProtectContainer : TableContainer
{
    [Rows("StarpointDropProtectData")] public List<StarpointDropProtectData> StarpointDropProtectDataList = [];
}
