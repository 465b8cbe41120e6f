namespace Game.Tests.UI;

public sealed class TaskQueueTests
{
    TestScreens _screens = null!;

    [SetUp]
    public void Open() => _screens = new();

    [TearDown]
    public void Close() => _screens.Dispose();

    [Test]
    public void TheMostUrgentTaskBeginsFirstAndWaitsForTheOneThatRuns()
    {
        var log = new List<string>();
        CustomTask Add(string name, SerialTaskPriority priority)
        {
            var task = new CustomTask(null, priority, () => log.Add(name), null, null);
            SerialTaskManager.instance.AddSerialTask(task);
            return task;
        }

        var first = Add("default", SerialTaskPriority.Default);
        _screens.Step();
        Add("toast", SerialTaskPriority.ShowToast);
        var notice = Add("notice", SerialTaskPriority.EventNotice);
        _screens.Step(frames: 3);
        Assert.That(log, Is.EqualTo(new[] { "default" }));

        first.Finish();
        notice.Finish();
        _screens.Step(frames: 4);
        Assert.That(log, Is.EqualTo(new[] { "default", "notice", "toast" }));
    }

    [Test]
    public void ATaskThatFailsDoesNotKeepTheOthersWaiting()
    {
        var ran = false;
        SerialTaskManager.instance.AddSerialTask(new InstantTask(null, SerialTaskPriority.Default, () => throw new InvalidOperationException("broken")));
        SerialTaskManager.instance.AddSerialTask(new InstantTask(null, SerialTaskPriority.Default, () => ran = true));
        _screens.Step(frames: 3);
        Assert.That((ran, Log.TakeErrors().Length), Is.EqualTo((true, 1)));
    }

    [Test]
    public void RewardsShowOneAfterAnotherTheLastFirst()
    {
        var done = 0;
        UIPopupUtil.InsertRewardPopup([new("G", 0, 10), new("C", 0, 20), new("A", 0, 30)], () => done++);
        var seen = new List<int>();
        for (var i = 0; i < 3; i++)
        {
            _screens.Step(frames: 2);
            _screens.Settle();
            seen.Add(_screens.popups.CurPopup!.intentData.Get(CommonRewardPopup.REWARD)!.amount);
            Assert.That(done, Is.Zero);
            _screens.popups.CurPopup.OnOK();
        }
        Assert.That(seen, Is.EqualTo(new[] { 30, 20, 10 }));
        Assert.That(done, Is.EqualTo(1));
    }
}
