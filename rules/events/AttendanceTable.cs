namespace Rules.Events;

/// <summary>The gifts of seven days in a row, from a player's level on.</summary>
public sealed class ContinuousAttendance
{
    public int ID;
    public int Lv;
    public int Day1;
    public int Day2;
    public int Day3;
    public int Day4;
    public int Day5;
    public int Day6;
    public int Day7;

    /// <summary>The packages, from the first day on.</summary>
    public int[] Packages => [Day1, Day2, Day3, Day4, Day5, Day6, Day7];
}

/// <summary>The gift for so many days in all.</summary>
public sealed class CumulativeAttendance
{
    public int Day;
    public int PackageID;
}

/// <summary>The gifts that then come round again.</summary>
public sealed class LoopCumulativeAttendance
{
    public int Day;
    public int PackageID;
}

/// <summary>What a player gets for coming every day.</summary>
public sealed class AttendanceContainer : TableContainer
{
    [Rows("ContinuousAttendance")] public List<ContinuousAttendance> ContinuousAttendance_List = [];
    [Rows("CumulativeAttendance")] public List<CumulativeAttendance> CumulativeAttendance_List = [];
    [Rows("LoopCumulativeAttendance")] public List<LoopCumulativeAttendance> LoopCumulativeAttendance_List = [];
}

/// <summary>Gifts for whoever comes often: some for days in a row, some for all days together. Those of the last kind come round again.</summary>
public sealed class AttendanceTable : BaseTable<int, ContinuousAttendance, AttendanceContainer, AttendanceTable>
{
    readonly List<(int Day, int Package)> _fixed = [], _loop = [];

    static int Last => (int)ConstantTable.Instance[ConstantsType.CumulativeAttendanceMaxDay];

    static int Round => (int)ConstantTable.Instance[ConstantsType.LoopCumulativeAttendanceMaxDay];

    static int DaysInARow => ConstantTable.Instance[ConstantsType.ContinuousAttendanceMaxDay] is > 0 and var days ? (int)days : 7;

    /// <summary>Which of the days in a row counts now: after the last one they begin anew.</summary>
    public static int PlaceInRow(int daysInARow) => daysInARow < 1 ? 0 : (daysInARow - 1) % DaysInARow + 1;

    /// <summary>The day after which those gifts are counted that are shown at a number of days in all.</summary>
    public static int StartOf(int days) => days <= Last || Round < 1 ? 0 : Last + (days - Last - 1) / Round * Round;

    /// <summary>The gifts around a number of days in all, by the day on which each is due.</summary>
    public IReadOnlyList<(int Day, int Package)> MilestonesAt(int days) =>
        StartOf(days) is > 0 and var begun ? [.. _loop.Select(row => (begun + row.Day, row.Package))] : _fixed;

    public override void Release()
    {
        base.Release();
        _fixed.Clear();
        _loop.Clear();
    }

    protected override bool Build(StringBuilder message, AttendanceContainer container, bool checkValidity)
    {
        _fixed.AddRange(container.CumulativeAttendance_List.OrderBy(row => row.Day).Select(row => (row.Day, row.PackageID)));
        _loop.AddRange(container.LoopCumulativeAttendance_List.OrderBy(row => row.Day).Select(row => (row.Day, row.PackageID)));
        return AddRows(message, container.ContinuousAttendance_List, row => row.ID);
    }
}
