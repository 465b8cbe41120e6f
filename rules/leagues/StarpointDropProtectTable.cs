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

/// <summary>Below which star points nobody falls any more.</summary>
public sealed class StarpointDropProtectTable : BaseTable<int, StarpointDropProtectData, StarpointDropProtectContainer, StarpointDropProtectTable>
{
    List<StarpointDropProtectData> _starpointDropProtectDataList = [];

    /// <summary>The floor under a player whose best score was this.</summary>
    public int GetDropProtectValue(long score) => GetDropProtectData(score)?.StarpointDropProtectValue ?? 0;

    /// <summary>A score below all rows has the first one.</summary>
    public StarpointDropProtectData? GetDropProtectData(long score) =>
        _starpointDropProtectDataList.FindLast(row => row.BestStarpointRange <= score) ?? _starpointDropProtectDataList.FirstOrDefault();

    public override void Release() => _starpointDropProtectDataList = [];

    protected override bool Build(StringBuilder message, StarpointDropProtectContainer container, bool checkValidity)
    {
        _starpointDropProtectDataList = [.. container.StarpointDropProtectDataList.OrderBy(row => row.BestStarpointRange)];
        return true;
    }
}
