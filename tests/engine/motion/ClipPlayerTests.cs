using System.Numerics;

namespace Engine.Tests;

public sealed class ClipPlayerTests
{
    /// <summary>Moves a node along x from one value to another.</summary>
    static Clip Slide(string name, float from, float to, float length = 1, WrapMode mode = WrapMode.Default, string node = "", params ClipEvent[] events) =>
        new(name, length, 1 / length, [new(node, ClipTarget.Position, "", 3, [from, 0, 0, to, 0, 0])], events) { wrapMode = mode };

    static ClipPlayer Player(params Clip[] clips) => new SceneObject("Boxer") { transform = { localPosition = new(-1, 0, 0) } }.Add<ClipPlayer>().With(clips);

    [Test]
    public void AOneShotIsSeenAtItsEndForOneFrame()
    {
        using var loop = new TestLoop();
        var player = Player(Slide("Jab", 0, 1, 0.5f));
        var seen = new List<(float, bool)>();
        var actor = Actor.New();
        actor.eachFrame = () => { player.Play("jab"); actor.eachFrame = null; };

        for (var i = 0; i < 4; i++)
        {
            loop.Step(0.25f);
            seen.Add((player["Jab"]!.time, player["Jab"]!.enabled));
        }

        Assert.That(seen, Is.EqualTo(new[] { (0f, true), (0.25f, true), (0.5f, true), (0f, false) }));
        Assert.That(player.transform.localPosition.X, Is.EqualTo(1), "the last pose stands");
    }

    [Test]
    public void TheFirstClipPosesAtOnce()
    {
        using var loop = new TestLoop();
        var player = Player(Slide("Idle", 0, 1));
        player.CrossFade("Idle", 0.3f);
        Assert.That(player.transform.localPosition.X, Is.Zero);
    }

    [TestCase(WrapMode.Loop, 2.5f, 0.5f)]
    [TestCase(WrapMode.PingPong, 2.5f, 0.5f)]
    [TestCase(WrapMode.Hold, 2.5f, 1)]
    [TestCase(WrapMode.Once, 0, 1)]
    public void TimeRunsOnAsTheModeSays(WrapMode mode, float time, float pose)
    {
        using var loop = new TestLoop();
        var player = Player(Slide("Idle", 0, 1, mode: mode));
        player.Play("Idle");

        loop.Step(0.25f, frames: 10);

        Assert.That((player["Idle"]!.time, player.transform.localPosition.X), Is.EqualTo((time, pose)));
    }

    [Test]
    public void AFadeGoesFromOneClipToTheNext()
    {
        using var loop = new TestLoop();
        var player = Player(Slide("Idle", 0, 0, mode: WrapMode.Loop), Slide("Guard", 8, 8, mode: WrapMode.Loop));
        player.Play("Idle");
        player.CrossFade("Guard", 1);
        var way = new List<float>();
        for (var i = 0; i < 4; i++)
        {
            loop.Step(0.25f);
            way.Add(player.transform.localPosition.X);
        }

        Assert.That(way, Is.EqualTo(new[] { 2f, 4, 6, 8 }));
        Assert.That((player.IsPlaying("Idle"), player["Idle"]!.weight), Is.EqualTo((false, 1f)));
    }

    [Test]
    public void AClipThatBeginsAnewFadesFromWhereItWas()
    {
        using var loop = new TestLoop();
        var player = Player(Slide("Jab", 0, 8));
        player.Play("Jab");
        loop.Step(0.25f, frames: 5);
        player.Rewind("Jab");
        player.CrossFade("Jab", 0.5f);
        var way = new List<float>();
        for (var i = 0; i < 3; i++)
        {
            loop.Step(0.25f);
            way.Add(player.transform.localPosition.X);
        }

        Assert.That(way, Is.EqualTo(new[] { 5f, 4, 6 }));

        player.Rewind("Jab");
        player.CrossFade("Jab", 0.5f);
        player.EndFades();
        loop.Step(0.25f);
        Assert.That(player.transform.localPosition.X, Is.EqualTo(2), "put elsewhere, he is in his pose at once");
    }

    /// <summary>The camera glides on, leaps, or gives way to another one.</summary>
    [TestCase(3, false, 4)]
    [TestCase(30, false, 8)]
    [TestCase(0, true, 8)]
    public void NobodyGoesOnFromHisOldPoseWhereThePictureChanges(float way, bool isOther, float pose)
    {
        using var loop = new TestLoop();
        var player = Player(Slide("Idle", 0, 0, mode: WrapMode.Loop), Slide("Guard", 8, 8, mode: WrapMode.Loop));
        var eye = new SceneObject("Eye");
        eye.Add<Camera>();
        player.Play("Idle");
        loop.Step(0.25f, frames: 2);
        Assert.That(Sight.isCut, Is.False);

        player.CrossFade("Guard", 0.5f);
        eye.transform.position += new Vector3(way, 0, 0);
        if (isOther)
        {
            eye.active = false;
            new SceneObject("Other").Add<Camera>();
        }
        loop.Step(0.25f);

        Assert.That((Sight.isCut, player.transform.localPosition.X), Is.EqualTo((way > 5 || isOther, pose)));
    }

    [Test]
    public void AClipThatWaitedFadesOnFromTheLastPose()
    {
        using var loop = new TestLoop();
        var player = Player(Slide("Hit", 0, 4, 0.5f), Slide("Idle", 0, 0, mode: WrapMode.Loop));
        player.Play("Hit");
        player.FadeNext("Idle", 0.5f);

        loop.Step(0.25f);
        Assert.That(player.IsPlaying("Idle"), Is.False);
        loop.Step(0.25f);
        Assert.That((player.IsPlaying("Idle"), player.transform.localPosition.X), Is.EqualTo((true, 4f)));
        loop.Step(0.25f);
        Assert.That(player.transform.localPosition.X, Is.EqualTo(2));
        loop.Step(0.25f);
        Assert.That(player.transform.localPosition.X, Is.Zero);
    }

    [Test]
    public void AClipThatWaitsDoesNotComeOnceSomethingElseIsPlayed()
    {
        using var loop = new TestLoop();
        var player = Player(Slide("Hit", 0, 4, 0.5f), Slide("Idle", 0, 0, mode: WrapMode.Loop), Slide("Greet", 7, 7, 0.5f));
        player.Play("Hit");
        player.FadeNext("Idle");
        player.Play("Greet");

        loop.Step(0.5f);
        loop.Step(0.5f);
        Assert.That(player.IsPlaying("Idle"), Is.False);
    }

    [Test]
    public void AHigherLayerWinsWhereItHasTracks()
    {
        using var loop = new TestLoop();
        var player = Player(Slide("Idle", 1, 1, mode: WrapMode.Loop), Slide("Build", 5, 5, node: "Belly"), Slide("Both", 3, 3, node: "Belly"));
        var belly = new SceneObject("Belly", new SceneObject("Hips", player.transform).transform).transform;
        player["Build"]!.layer = 2;
        (player["Build"]!.enabled, player["Build"]!.weight) = (true, 0.5f);
        player.Play("Idle");
        player["Both"]!.enabled = true;

        player.Sample();

        Assert.That((player.transform.localPosition.X, belly.localPosition.X), Is.EqualTo((1f, 4f)));
        player.Stop();
        loop.Step(0.25f);
        Assert.That(belly.localPosition.X, Is.EqualTo(4), "the pose stands until another clip writes");
    }

    [Test]
    public void ClipsMoveTheNodeThatTookTheOldOnesPlace()
    {
        using var loop = new TestLoop();
        var player = Player(Slide("One", 1, 1, node: "Gear"), Slide("Two", 2, 2, node: "Gear"));
        var gear = new SceneObject("Gear", player.transform);
        foreach (var clip in new[] { "One", "Two" })
        {
            player.Play(clip);
            player.Sample();
        }
        gear.Destroy();
        gear = new SceneObject("Gear", player.transform);

        foreach (var (clip, place) in new[] { ("One", 1f), ("Two", 2f) })
        {
            player.Play(clip);
            player.Sample();
            Assert.That(gear.transform.localPosition.X, Is.EqualTo(place));
        }
    }

    [Test]
    public void EventsAreCalledAlsoWhenAFrameJumpsOverThem()
    {
        using var loop = new TestLoop();
        var player = Player(Slide("Run", 0, 1, 1, WrapMode.Loop, "", new(0, "Step", "0"), new ClipEvent(0.5f, "Step", "5")));
        var feet = player.sceneObject.Add<Feet>();
        player.Play("Run");

        loop.Step(0.25f);
        Assert.That(feet.steps, Is.EqualTo("0"));
        loop.Step(0.25f);
        loop.Step(0.25f);
        Assert.That(feet.steps, Is.EqualTo("05"));
        loop.Step(1.5f);
        Assert.That(feet.steps, Is.EqualTo("05050"));
    }

    sealed class Feet : SceneComponent
    {
        [Runtime] public string steps = "";
        void Step(int foot) => steps += foot;
    }
}

static class PlayerExtensions
{
    public static ClipPlayer With(this ClipPlayer player, Clip[] clips)
    {
        player.clips = clips;
        return player;
    }
}
