/*
 * Checks how SequenceManager chooses, queues, speeds up and stops the sequences of a small stage.
 * Stage builds that stage from names, layers and lengths: each sequence is a node with the layer
 * as its tag and a Beat that fills its time. The ring's clock moves the sequences on, so a test
 * starts one and then runs the ring for as long as it needs.
 */
namespace Game.Tests.Fight.Rules;

/// <summary>Which sequence plays, how fast, and what stops it.</summary>
public sealed class SequenceTests
{
    TestRing _ring = null!;

    [SetUp]
    public void Open() => _ring = new();

    [TearDown]
    public void Close() => _ring.Dispose();

    [Test]
    public void TheMostExactNameWins()
    {
        string[] names = ["Block_Hook", "Block_Hook_L", "Block_Hook_PC", "Block_Hook_L_PC"];
        var stage = Stage([.. names.Select(name => (name, "Hit", 2f))]);
        var result = new AttackResult(_ring.Player, _ring.Enemy, AttackResultType.Block, 0, 0, 0, AttackFlag.None, SkillAbilityType.NONE);
        _ring.Player.Command(CommandID.Hook_L, "");

        // All four names exist on the stage. The left hook just commanded supplies the side, so
        // the name with both endings fits best.
        Assert.That(stage.Play(result), Is.EqualTo("Block_Hook_L_PC"));
        // Second in the order is the name without the side, so _PC counts for more than _L.
        Assert.That(SequenceManager.GetSequenceName("Block_Hook", _ring.Player, SideType.Left)[1], Is.EqualTo("Block_Hook_PC"));
    }

    [Test]
    public void ALayerPlaysOneAtATime()
    {
        var stage = Stage(("A", "Hit", 2), ("B", "Hit", 2), ("C", "Miss", 2));
        var ended = new List<string>();
        stage.Play("A", null, null, 0, 1, PlayMode.StopSameLayer, _ => ended.Add("A"));
        stage.Play("C", null, null, 0, 1, PlayMode.StopSameLayer, null);
        stage.Play("B", null, null, 0, 1, PlayMode.StopSameLayer, _ => ended.Add("B"));
        // A and B share the layer Hit, so B stops A. C has a layer of its own and plays on.
        Assert.That((stage.IsPlaying("A"), stage.IsPlaying("B"), stage.IsPlaying("C")), Is.EqualTo((false, true, true)));

        _ring.Run(2.1f);
        // B has run its two seconds and reports its end. A was stopped by B, and its callback must
        // stay silent.
        Assert.That(ended, Is.EqualTo(new[] { "B" }), "a stop from outside is no end");
        Assert.That(SequenceManager.isPlaying, Is.False);
    }

    [Test]
    public void AQueueEndsWhereANameIsMissing()
    {
        var stage = Stage(("A", "Intro", 1), ("B", "Intro", 1));
        var told = new List<string?>();
        stage.PlayQueue(["A", "B", "Nothing"], null, null, 0, 1, PlayMode.StopSameLayer, t => told.Add($"after {t!.sceneObject.name}"), t => told.Add(t?.sceneObject.name));

        _ring.Run(2.2f);
        // The first callback tells of a change to the next sequence, the second of the end of the
        // queue. As the third name isn't found, the queue ends with B, and B is handed to the
        // final callback.
        Assert.That(told, Is.EqualTo(new[] { "after A", "B" }));
    }

    /// <summary>Else the picture between two scenes would be of neither.</summary>
    [Test]
    public void TheNextSceneIsSeenAtOnce()
    {
        var stage = Stage(("A", "Intro", 1), ("B", "Intro", 1));
        stage.PlayQueue(["A", "B"], null, null, 0, 1, PlayMode.StopSameLayer, null, null);

        _ring.Until(() => stage.IsPlaying("B"));
        // Until returns as soon as B plays, so its Beat must have fired in that same step and not
        // one frame later.
        Assert.That(stage.GetSequence("B")!.sceneObject.GetBelow<Beat>()!.isSeen);
    }

    [Test]
    public void APunchHurriesASceneAndAnEvadeDoesNot()
    {
        var stage = Stage(("BlockBreak", SequenceManager.LayerNameBlockBreak, 4));
        stage.Play("BlockBreak", null, null, 0, 1, PlayMode.StopSameLayer, null);
        stage.OnPlayerCommand(CommandID.Evade_L);
        Assert.That(stage.GetSequence("BlockBreak")!.playbackRate, Is.EqualTo(1));

        stage.OnPlayerCommand(CommandID.Jab_L);
        // A punch raises the speed from 1 to 1.5; the evade before it left the speed alone.
        Assert.That(stage.GetSequence("BlockBreak")!.playbackRate, Is.EqualTo(1.5f));
    }

    [Test]
    public void SlowMotionEndsAtTheHit()
    {
        var stage = Stage(("BulletTime_CloseHit", "Time", 3));
        stage.PlayToHit("BulletTime_CloseHit", _ring.Player, _ring.Enemy, 0.5f);

        var sequence = stage.GetSequence("BulletTime_CloseHit")!;
        // The scene lasts 3 seconds and the hit comes in 0.5. It starts at second 1, and the 2
        // seconds that are left at fourfold speed take just those 0.5.
        Assert.That((sequence.runningTime, sequence.playbackRate), Is.EqualTo((1f, 4f)));
    }

    [TestCase(true, true, false, "Victory_KO")]
    [TestCase(false, false, false, "Lose_TKO")]
    [TestCase(false, true, true, "Lose_TKO", TestName = "Whoever gives up was not knocked out")]
    public void TheResultHasItsScene(bool win, bool ko, bool gaveUp, string expected)
    {
        var stage = Stage(("Victory_KO", "Result", 1), ("Lose_KO", "Result", 1), ("Lose_TKO", "Result", 1));
        _ring.Player.gameResultAttribute.isSurrender = gaveUp;
        stage.OnGameResult(win, ko);
        // Giving up outweighs the knockout flag: with ko set, the third case still gets the TKO
        // scene.
        Assert.That(stage.IsPlaying(expected));
    }

    static SequenceManager Stage(params (string Name, string Layer, float Seconds)[] sequences)
    {
        var home = new SceneObject("Sequences");
        foreach (var (name, layer, seconds) in sequences)
        {
            var node = new SceneObject(name, home.transform) { tag = layer };
            var track = new SceneObject("Timelines for Player", node.transform);
            track.Add<TimelineTrack>();
            track.Add<Beat>().duration = seconds;
            node.Add<Timeline>();
        }

        // The manager is added last, when the nodes with their timelines already stand below it.
        return home.Add<SequenceManager>();
    }

    /// <summary>Does nothing, but takes its time.</summary>
    sealed class Beat : TimelineEvent
    {
        public bool isSeen;

        public override void Fire() => isSeen = true;
    }
}
