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
