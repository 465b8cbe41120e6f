namespace Rules.Tests.Player;

/// <summary>When a device tells nothing.</summary>
[NonParallelizable]
public sealed class QuietHoursTests
{
    [TestCase(22, 8, "22:00 23:00 00:00 07:00 08:00")]
    [TestCase(0, 7, "00:00 07:00")]
    public void TheNightMayBeginBeforeMidnight(int start, int end, string quiet)
    {
        using var tables = new TestTables();
        tables.Build(GameCustomTable.Instance, new GameCustomContainer { items = [Hour("ZR_MIDNIGHT_START_TIME", start), Hour("ZR_MIDNIGHT_END_TIME", end)] });

        var asked = new[] { 22, 23, 0, 7, 8, 9, 21 }.Select(hour => new DateTime(2026, 6, 1, hour, 0, 0));
        Assert.That(string.Join(' ', asked.Where(GameCustomTable.Instance.isMidnightTime).Select(time => $"{time:HH:mm}")), Is.EqualTo(quiet));

        static GameCustomData Hour(string key, int hour) => new() { ItemKey = key, ItemType = "DATETIME", ItemValue = $"2000-01-01T{hour:00}:00:00" };
    }
}
