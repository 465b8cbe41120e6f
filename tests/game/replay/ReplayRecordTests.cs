namespace Game.Tests.Replay;

public sealed class ReplayRecordTests
{
    [Test]
    public void EveryKindOfEventSurvivesItsRecord()
    {
        foreach (var kind in Enum.GetValues<NewReplayEventType>().Skip(1))
        {
            var first = NewReplayEvent.Make(kind, 1.5f, []);
            Assert.That(NewReplayEvent.Parse(first.ToRecord()), Is.EqualTo(first), $"{kind}");
        }
    }

    [TestCase("1|120.5|80", ExpectedResult = "0|120.5|80")]
    [TestCase("1", ExpectedResult = "0|0|0")]
    public string TheOtherViewOfHealth(string arguments)
    {
        var e = NewReplayEvent.Parse(new() { type = (int)NewReplayEventType.SyncHPDP, args = arguments.Split('|') })!;
        e.SwapPlayer();
        return string.Join('|', e.ToRecord().args);
    }

    [Test]
    public void ALaterStateOfTheSameMomentIsEnough()
    {
        var records = NewReplayManager.ConvertAndCompressRecords(
        [
            new NewReplayEventSyncHPDP(0, true, 9, 9),
            new NewReplayEventSyncHPDP(1, true, 8, 8),
            new NewReplayEventSyncHPDP(1, true, 7, 7),
            new NewReplayEventSyncHPDP(1, false, 5, 5),
            new NewReplayEventPause(1),
            new NewReplayEventSyncHPDP(1, true, 6, 6),
        ]);

        Assert.That(records.Select(r => string.Join(' ', r.args)), Is.EqualTo(["1 9 9", "1 7 7", "0 5 5", "", "1 6 6"]));
    }

    /// <summary>But one for which the replay waits must play.</summary>
    [Test]
    public void AClipThatGivesWayAtOnceIsLeftOut()
    {
        var records = NewReplayManager.ConvertAndCompressRecords(
        [
            new NewReplayEventPause(0),
            new NewReplayEventPlayAnimation(1, true, "Recover", 1, 0.1f, resume: true),
            new NewReplayEventPlayAnimation(1, true, "Idle", 1, 0.3f, resume: false),
            new NewReplayEventPlayAnimation(1, false, "Idle", 1, 0.3f, resume: false),
            new NewReplayEventPlayAnimation(1, true, "Jab_L", 1, 0.1f, resume: false),
            new NewReplayEventPlayAnimation(2, true, "Idle", 1, 0.3f, resume: false),
        ]);

        Assert.That(records.Skip(1).Select(r => $"{r.args[0]} {r.args[1]}"), Is.EqualTo(["1 Recover", "0 Idle", "1 Jab_L", "1 Idle"]));
    }

    [Test]
    public void AFileGivesTheRecordBack()
    {
        var file = Path.GetTempFileName();
        var data = new NewReplayData(new(), new(), "Ring") { records = [new(22, 12.5f)] };

        Assert.That(NewReplayData.SaveReplayFile(file, data), Is.EqualTo("success"));
        var read = NewReplayData.LoadReplayFile(file, out _);
        File.Delete(file);

        Assert.That(JsonMapper.ToJson(read!), Is.EqualTo(JsonMapper.ToJson(data)));
    }
}
