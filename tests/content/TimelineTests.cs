using System.Globalization;
using System.Numerics;
using Engine.Tests;

namespace ContentBuilder.Tests;

public sealed class TimelineTests
{
    const string Timelines = """
        folder: sequences
        Test:
          length: 2
          layer: Hit
          tracks:
            Player:
              - { at: 0.5, Note: a }
              - { at: 1.5, Note: c }
            Main Camera:
              - { at: 1.0, Note: b }
        Long:
          tracks:
            Player:
              - { at: 0.25, for: 0.5, Note: a }
              - { at: 0.5, for: 0.5, move: [[0, 0, 0], [4, 0, 0]] }
        """;

    /// <summary>Writes down what happens to it.</summary>
    public sealed class Note : TimelineEvent
    {
        [Chief] public string text = "";

        List<string> diary => timeline.sceneObject.Get<Diary>()!.lines;

        public override void Built() => diary.Add($"built {text}");
        public override void Fire() => diary.Add($"fire {text}");
        public override void Process(float sinceFire) => diary.Add(sinceFire.ToString("0.###", CultureInfo.InvariantCulture));
        public override void Ended() => diary.Add($"end {text}");
        public override void Stopped() => diary.Add($"stop {text}");
        public override void Undo() => diary.Add($"undo {text}");
        public override void Paused() => diary.Add($"pause {text}");
        public override void Resumed() => diary.Add($"resume {text}");
    }

    public sealed class Diary : SceneComponent
    {
        [Runtime] public List<string> lines = [];
    }

    TestCheckout _checkout = null!;
    TestLoop _loop = null!;

    [TearDown]
    public void TidyUp()
    {
        _loop.Dispose();
        _checkout.Dispose();
    }

    (Timeline timeline, List<string> diary) Make(string name)
    {
        _checkout = new() { ["content/timelines/test.yaml"] = Timelines };
        var report = _checkout.Build();
        _loop = new(new() { contentFolder = report.Folder });
        Assert.That(report.Faults.Concat(ContentCheck.Run()), Is.Empty);

        _ = new SceneObject("Player");
        var holder = new SceneObject("Holder") { active = false };
        var made = AssetLoader.Load<SceneObject>($"sequences/{NewAssetBundleManager.GetAssetBundleName(name)}/{name}")!.Copy(holder.transform);
        var diary = made.Add<Diary>().lines;
        holder.active = true;
        diary.Clear();
        var timeline = made.Get<Timeline>()!;
        timeline.onFinished = _ => diary.Add("finished");
        timeline.onStopped = _ => diary.Add("stopped");
        return (timeline, diary);
    }

    [Test]
    public void AHeadThatMovesFarFiresEverythingOnItsWay()
    {
        var (timeline, diary) = Make("Test");
        Assert.That((timeline.duration, timeline.sceneObject.tag, timeline.tracks[1].name), Is.EqualTo((2f, "Hit", "Timelines for Main Camera")));

        timeline.SkipTo(1);
        timeline.Play();
        timeline.Advance(float.MaxValue);

        Assert.That(diary, Is.EqualTo(new[] { "fire b", "0", "end b", "fire c", "0", "end c", "finished" }));
        Assert.That((timeline.isPlaying, timeline.runningTime), Is.EqualTo((false, 2f)));
        diary.Clear();
        timeline.Stop();
        Assert.That(diary, Is.EqualTo(new[] { "stop c", "stop b", "stopped" }));
        timeline.Stop();
        Assert.That((diary.Count, timeline.runningTime), Is.EqualTo((3, 0f)));
    }

    [Test]
    public void AnEventIsProcessedInEachFrameAndLeadsItsObject()
    {
        var (timeline, diary) = Make("Long");
        var player = SceneObject.Find("Player")!.transform;

        timeline.Play();
        _loop.Step(0.25f);
        timeline.Pause();
        _loop.Step(0.25f);
        timeline.playbackRate = 0.5f;
        timeline.Play();
        _loop.Step(0.25f, 4);
        Assert.That(diary, Is.EqualTo(new[] { "fire a", "0", "pause a", "resume a", "0.125", "0.25", "0.375", "0.5", "end a" }));
        Assert.That(player.position, Is.EqualTo(new Vector3(2, 0, 0)));

        diary.Clear();
        timeline.playbackRate = -1;
        _loop.Step(0.25f, 3);
        Assert.That(diary, Is.EqualTo(new[] { "0.25", "0", "undo a", "finished" }));
        Assert.That((timeline.isPlaying, timeline.runningTime), Is.EqualTo((false, 0f)));
    }

    [Test]
    public void ALoopTellsEachTurn()
    {
        var (timeline, diary) = Make("Test");
        timeline.isLooping = true;
        timeline.Play();

        timeline.Advance(float.MaxValue);
        timeline.Advance(0.5f);

        Assert.That(diary.Where(l => l.Length > 2), Is.EqualTo(new[] { "fire a", "end a", "fire b", "end b", "fire c", "end c", "finished", "fire a", "end a" }));
        Assert.That(timeline.isPlaying);
    }
}
