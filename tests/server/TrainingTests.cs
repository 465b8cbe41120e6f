namespace Server.Tests;

/// <summary>What takes its time goes on while the player is away, and the program with him.</summary>
public sealed class TrainingTests
{
    /// <summary>Missions ask for no other. The player is at level 1.</summary>
    [TestCase(1, 0, true)]
    [TestCase(2, 0, false)]
    [TestCase(2, 1, true)]
    [TestCase(2, 2, false)]
    public void ACoachHasLessonsUntilAllAreTaught(int taught, int nextFromLevel, bool hasLesson)
    {
        SkillTrainingCoachTable.Instance[1] = new() { TrainnerLevel = 1, MaxTrainingID = 2, UpgradeCondition = nextFromLevel };
        if (nextFromLevel > 0)
            SkillTrainingCoachTable.Instance[2] = new() { TrainnerLevel = 2, MaxTrainingID = 4 };
        using var server = new TestServer();
        server.Begin();
        server.Change(account => account.Change<CoachList>().Coaches[0].currentTrainingID = taught);

        var found = Coaches.HasLesson(server.Account);
        SkillTrainingCoachTable.Items.Remove(2);
        Assert.That(found, Is.EqualTo(hasLesson));
    }

    [Test]
    public void LessonsEndWhileNobodyPlays()
    {
        foreach (var id in Enumerable.Range(0, 3))
            SkillTrainingTable.Instance[id] = new() { Training_ID = id, UseGold = 100, UseTime = 3600, GetPoint = 2 };
        SkillTrainingCoachTable.Instance[1] = new() { TrainnerLevel = 1, MaxTrainingID = 2 };
        using var server = new TestServer();
        server.Begin();

        Assert.That(Ask("requestWorkStart", ("TASK_COUNT", 3)), Is.False, "the coach knows two lessons");
        Assert.That(Ask("requestWorkStart", ("TASK_COUNT", 2)), Is.True);
        Assert.That(Ask("requestWorkDone"), Is.False, "they take two hours");

        server.Restart();
        server.Now = server.Now.AddHours(2);
        server.Login();
        server.Account.Change<Boxers>().Presets.Add(new() { Character_id = 2 });
        var before = Points();
        Assert.That(Ask("requestWorkDone"), Is.True);
        Assert.That(Ask("requestWorkDone"), Is.False, "they pay once");
        Assert.That(Ask("requestWorkStart", ("TASK_COUNT", 1)), Is.False, "he has taught what he knows");
        Assert.That(Points(), Is.EqualTo(before.ConvertAll(points => points + 4)), "every boxer learns from them");
        Assert.That(server.Deeds.Where(deed => deed.Deed == Deed.TrainSkill).Select(deed => deed.Amount), Is.EqualTo(new[] { 2, 2 }));

        List<int> Points() => server.Account.Get<Boxers>().Presets.ConvertAll(boxer => (int)boxer.skillpoint);

        bool Ask(string path, params (string, object)[] body) => (int)server.Send($"Training/{path}", [("COACH_ID", 0), .. body])["RESULT"] == 0;
    }
}
