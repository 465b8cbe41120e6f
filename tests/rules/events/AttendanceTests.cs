/*
 * Tests which attendance gifts are shown and which package a day brings. Fill sets up a first
 * round of 42 days and a loop of 10 that repeats after it, and both tests read the table built
 * from them. Packages are 100 plus the day in the first round and 200 plus the day in the loop, so
 * a result tells its origin.
 */
namespace Rules.Tests;

/// <summary>
/// The tables are static and filled anew for each test.
/// </summary>
[NonParallelizable]
public sealed class AttendanceTests
{
    [SetUp]
    public void Fill()
    {
        (ConstantTable.Items[ConstantsType.CumulativeAttendanceMaxDay], ConstantTable.Items[ConstantsType.LoopCumulativeAttendanceMaxDay]) = (42, 10);
        AttendanceTable.Instance.Build(new(), new()
        {
            CumulativeAttendance_List = [.. new[] { 3, 7, 14, 21, 28, 35, 42 }.Select(day => new CumulativeAttendance { Day = day, PackageID = 100 + day })],
            LoopCumulativeAttendance_List = [.. new[] { 5, 10 }.Select(day => new LoopCumulativeAttendance { Day = day, PackageID = 200 + day })],
        }, UsingFlags.Client, false);
    }

    [TearDown]
    public void Release()
    {
        AttendanceTable.Instance.Release();
        ConstantTable.Instance.Release();
    }

    /// <summary>
    /// Four cells make a page: day 22 opens the second, where only three gifts remain and the one
    /// before is 21.
    /// </summary>
    [TestCase(2, 0, new[] { 3, 7, 14, 21 })]
    [TestCase(21, 0, new[] { 3, 7, 14, 21 })]
    [TestCase(22, 21, new[] { 28, 35, 42 })]
    [TestCase(43, 42, new[] { 47, 52 }, Description = "a round begins")]
    [TestCase(62, 52, new[] { 57, 62 })]
    public void TheGiftsAroundTheDaysShow(int days, int previous, int[] expected)
    {
        Assert.That(AttendanceTable.Instance.GetCurrentCumulativeAttendance(days, cells: 4, out var before).Select(gift => gift.Day), Is.EqualTo(expected));
        Assert.That(before, Is.EqualTo(previous));
    }

    /// <summary>
    /// Day 62 is 42 + 2 x 10, the end of the second loop, hence 210; a day without a gift gives 0.
    /// </summary>
    [TestCase(28, 128)]
    [TestCase(29, 0)]
    [TestCase(42, 142)]
    [TestCase(43, 0)]
    [TestCase(47, 205)]
    [TestCase(52, 210)]
    [TestCase(53, 0)]
    [TestCase(62, 210)]
    public void SomeDaysBringOne(int days, int package) => Assert.That(AttendanceTable.Instance.PackageFor(days), Is.EqualTo(package));
}
