namespace Server.Tests;

/// <summary>A player starts everything that takes its time, and the program ends. Later he finds it as the clock says, and each thing pays once.</summary>
public sealed class ReturnTests
{
    const int Coach = 1;

    [SetUp]
    public void FillTables()
    {
        CoachTable.Instance.Coaches[Coach] = new() { Coach_ID = Coach, isVisible = true, EmployGold = 100, TrainableStats = [new() { Coach_ID = Coach, Stats_ID = StatType.POWER_JAB }] };
        CoachTable.Instance.TrainingCost[StatType.POWER_JAB] =
            [.. Enumerable.Range(1, 5).Select(level => new TrainingCostItem { StatId = StatType.POWER_JAB, StatLevel = level, Price = 50, TrainingSecs = 8 * 3600 })];
    }

    [TearDown]
    public void EmptyTables() => CoachTable.Instance.Release();

    [Test]
    public void WhoeverWasAwayForTwoWeeksIsGreetedOnce()
    {
        (ConstantTable.Items[ConstantsType.NotConnectedTimeForComebackUserRecognize], ConstantTable.Items[ConstantsType.MaintainTimeForComebackUserRecognize]) = (14, 7);
        using var server = new TestServer();
        server.Begin();
        Assert.That(Greetings(13), Is.Empty);
        Assert.That(Greetings(14), Is.EqualTo([false]));
        Assert.That(Greetings(1), Is.EqualTo([true]));

        List<bool> Greetings(int days)
        {
            server.Now = server.Now.AddDays(days);
            server.Login();
            return [.. JsonMapper.ToObject<List<PublicTargetInfo>>(server.Send(ZRServiceAddress.url_requestGameData)["PUBLIC_TARGET_INFO_LIST"]!.ToJson())!
                .Where(info => info.target_type == 1).Select(info => info.show_reward_popup)];
        }
    }

    [TestCase(1, TimeBoxSlotState.Progress, 0)]
    [TestCase(24, TimeBoxSlotState.Open, 1)]
    [TestCase(30 * 24, TimeBoxSlotState.Open, 1)]
    public void WhatTakesItsTimeGoesOnWithoutThePlayer(int hours, TimeBoxSlotState box, int learned)
    {
        using var server = new TestServer();
        server.Begin();
        server.StartMatch("ArcadeMatch/requestGameStart", ("NPC_ID", TestTables.Beginner), ("MISSION_LEVEL", 1));
        ArcadeTests.End(server, ArcadeTests.Victory());
        Assert.That(Ask("Training/requestEmployCoach", ("COACH_ID", Coach)));
        Assert.That(Ask("Training/requestWorkStart", ("COACH_ID", Coach), ("TASK_VALUE", (int)StatType.POWER_JAB), ("TASK_COUNT", 1)));
        var level = Level();

        server.Restart();
        server.Now = server.Now.AddHours(hours);
        server.Login();
        Ask("TimeBox/RequestTimeBoxInfo");
        Assert.That(server.Account.Get<PlayerTimeBox>().GetTimeBoxList()[0].CheckState(box), $"the box is {box}");

        Assert.That(Ask("Training/requestWorkRelease", ("COACH_ID", Coach)), Is.EqualTo(learned > 0), "the lesson takes eight hours");
        Assert.That(Ask("Training/requestWorkRelease", ("COACH_ID", Coach)), Is.False, "it pays once");
        Assert.That(Level(), Is.EqualTo(level + learned));

        int Level() => server.Account.Get<StatData>().GetStatLevel(StatType.POWER_JAB);

        bool Ask(string path, params (string, object)[] body) => (int)server.Send(path, body)["RESULT"]! == 0;
    }

    [Test]
    public void ACoachStopsAndSellsALevel()
    {
        using var server = new TestServer();
        server.Begin();
        Ask("EmployCoach");
        Assert.That(Ask("WorkCancel"), Is.False, "no lesson runs");
        Assert.That(Ask("WorkStart", ("TASK_VALUE", (int)StatType.POWER_JAB), ("TASK_COUNT", 1)));
        Assert.That(Ask("StatPurchase", ("STAT_ID", (int)StatType.POWER_JAB)), Is.False, "he is busy");
        Assert.That(Ask("WorkCancel"));
        Assert.That(Ask("WorkRelease"), Is.False, "a lesson that was stopped brings nothing");

        var (level, cash) = (server.Account.Get<StatData>().GetStatLevel(StatType.POWER_JAB), server.Account.Change<ProfileData>().Cash = 1000);
        Assert.That(Ask("StatPurchase", ("STAT_ID", (int)StatType.POWER_JAB)));
        Assert.That(server.Account.Get<StatData>().GetStatLevel(StatType.POWER_JAB), Is.EqualTo(level + 1));
        Assert.That(server.Account.Get<ProfileData>().Cash, Is.LessThan(cash));

        bool Ask(string path, params (string, object)[] body) => (int)server.Send($"Training/request{path}", [("COACH_ID", Coach), .. body])["RESULT"]! == 0;
    }
}
