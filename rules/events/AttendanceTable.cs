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
