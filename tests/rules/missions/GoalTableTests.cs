using System.Text;

namespace Rules.Tests;

[NonParallelizable]
public sealed class GoalTableTests
{
    [TearDown]
    public void Release()
    {
        AchievementTable.Instance.Release();
        AlarmSequenceTable.Instance.Release();
        DailyMissionTable.Instance.Release();
        GlobalAchievementTable.Instance.Release();
    }

    [Test]
    public void AlarmsSkipNumbersThatNothingHas()
    {
        AlarmSequenceTable.Instance.Fill(new() { AlarmSequenceStatus = [new() { Parameter1_List = [12, 0, -4, 7] }] });
        Assert.That(AlarmSequenceTable.Instance.AlarmSequenceStatus[0].Parameter1_List, Is.EqualTo(new[] { 12, 7 }));
    }

    [Test]
    public void GloryHasItsKindsInTheOrderOfTheFile()
    {
        var table = GlobalAchievementTable.Instance;
        table.Fill(new()
        {
            items = [.. new[] { 3, 1, 3, 2 }.Select((group, place) => new GlobalAchievementData { GroupID = group, Title = $"{place}" })],
            items2 = [new() { GroupID = 3, ID = 31 }, new() { GroupID = 1, ID = 11 }, new() { GroupID = 3, ID = 32 }],
        });
        Assert.That(table.GlobalAchievement.Select(row => row.GroupID), Is.EqualTo(new[] { 3, 1, 2 }));
        Assert.That(table.GetBoxItems(3)!.Select(row => row.ID), Is.EqualTo(new[] { 31, 32 }));
        Assert.That(table.GetBoxItems(2), Is.Null);
        Assert.That(table.GetGlobalAchievementReward(1, 31), Is.Null, "it belongs to another kind");
    }

    [Test]
    public void EachDayOfTheWeekHasItsMissions()
    {
        var message = new StringBuilder();
        var days = new DailyMissionContainer { items = [.. Enumerable.Range(0, 7).Where(day => day != 3).Select(day => new DailyMissionData { DayIdx = day })] };
        Assert.That(DailyMissionTable.Instance.Build(message, days, UsingFlags.Client, false), Is.False);
        Assert.That($"{message}", Does.Contain("Wednesday"));
        Assert.That(DailyMissionTable.Items.Keys, Is.EqualTo(new[] { 0, 1, 2 }));
    }
}
