using Engine.Tests;

using Game.Tests.Features;

namespace Game.Tests.App;

public sealed class ContentsUnlockTests
{
    readonly TestFolder _home = new();
    TestLoop _loop = null!;
    ContentsUnlock _unlock = null!;

    [SetUp]
    public void Start()
    {
        _loop = new(new() { userFolder = _home.path });
        _unlock = new();
        foreach (var row in new ContentsUnlockData[] { new() { Id = "League" }, new() { Id = "Clan", AchvId = "12,15", Notify = true } })
            ContentsUnlockTable.Items[row.Id] = row;
    }

    [TearDown]
    public void End()
    {
        ContentsUnlockTable.Items.Clear();
        AchievementTable.Items.Clear();
        _loop.Dispose();
    }

    [OneTimeTearDown]
    public void Forget() => _home.Dispose();

    /// <summary>Who has come so far reads nothing of a level: then the server has closed it.</summary>
    [Test]
    public void HeReadsWhatKeepsAPartClosed()
    {
        ContentsUnlockTable.Items["Shop"] = new() { Id = "Shop", AchvId = "12", StringID = "Level12" };
        Assert.That(ContentsUnlock.WhyClosed("Shop"), Is.EqualTo("Level12"));
        _unlock.SetUnlock("Shop");
        Assert.That(ContentsUnlock.WhyClosed("Shop"), Is.EqualTo("FeedbackToast_ClosedContent"));
    }

    /// <summary>A button stands there one level before it can be used.</summary>
    [TestCase(8, 12, false)]
    [TestCase(9, 12, true)]
    [TestCase(9, 13, false)]                                         // it needs more than a level
    public void WhatComesWithTheNextLevelIsNear(int level, int goal, bool isNear)
    {
        AchievementTable.Items[12] = new() { AchievementID = 12, AchievementType = AchievementType.PLAYER_LEVEL, AchievementValue = "10" };
        AchievementTable.Items[13] = new() { AchievementID = 13, AchievementType = AchievementType.ARCADE_WINNING, AchievementValue = "10" };
        ContentsUnlockTable.Items["Gym"] = new() { Id = "Gym", AchvId = $"{goal}" };
        AccountDataManager.instance.Init(new Intent { { AccountDataManager.USER_DATA, new ProfileData { Level = (short)level } } });
        Assert.That(ContentsUnlock.IsNear("Gym"), Is.EqualTo(isNear));
    }

    [Test]
    public void WhatOpenedStaysOpen()
    {
        Reach(12);
        _unlock.Init();
        Assert.That((Open("League"), Open("Clan"), Open("Moon")), Is.EqualTo((true, false, false)));

        Reach(12, 15);
        Assert.That((_unlock.Refresh(), _unlock.Refresh(), Open("Clan")), Is.EqualTo((true, false, true)));
        Assert.That(NotificationUtils.ExistSavedData("Notification/Contents/Clan"), Is.True, "its badge is lit");

        Reach();
        _unlock.Init();
        Assert.That(Open("Clan"), Is.True);
    }

    static bool Open(string content) => ContentsUnlock.IsUnlock(content);

    static void Reach(params int[] achievements) => Achievements.Reward(achievements);
}
