using Engine.Tests;

namespace Game.Tests.Core;

public sealed class SingletonTests
{
    TestLoop _loop = null!;

    [SetUp]
    public void Start() => _loop = new TestLoop();

    [TearDown]
    public void Stop() => _loop.Dispose();

    [Test]
    public void AManagerGoesWithItsScene()
    {
        var home = new SceneObject("Manager");
        Assert.That(Ringside.available, Is.False, "asking makes nothing");

        var first = Ringside.instance;
        Assert.That(first.transform.parent!.sceneObject, Is.SameAs(home));
        Assert.That(Ringside.instance, Is.SameAs(first));

        home.DestroyNow();
        Assert.That(Ringside.available, Is.False);
        Assert.That(Ringside.instance, Is.Not.SameAs(first));
    }

    [Test]
    public void TheSurvivorOfTwoIsFound()
    {
        var (one, other) = (new SceneObject().Add<Ringside>(), new SceneObject().Add<Ringside>());
        Assert.That(Ringside.instance, Is.SameAs(one), "the older one");

        one.sceneObject.DestroyNow();
        Assert.That(Ringside.instance, Is.SameAs(other));
    }

    [Test]
    public void NobodyIsMadeAtTheEnd()
    {
        GameLoop.Quit();
        _loop.Step();

        Assert.That(Ringside.instance, Is.Null);
    }

    /// <summary>Whoever closes the window while the game opens meets many who ask for their managers for the first time.</summary>
    [Test]
    public void TheLastFrameIsAWholeOne()
    {
        var late = new SceneObject().Add<Latecomer>();
        ((ScriptedInput)Backend.input).wantsToClose = true;
        _loop.Step();

        Assert.That((late.hasFound, GameLoop.isQuitting), Is.EqualTo((true, true)));
    }

    sealed class Latecomer : SceneComponent
    {
        public bool hasFound;

        protected override void Started() => hasFound = Ringside.instance != null;
    }

    [Test]
    public void OneListenerThatFailsStopsNoOther()
    {
        var heard = new List<string>();
        var events = EventDelegateManager.instance;
        events.AddListener(EventExecuteID.GameEnd, (object)new Bell(() => throw new InvalidOperationException()));
        var bell = new Bell(() => heard.Add("handler"));
        Assert.That((events.AddListener(EventExecuteID.GameEnd, (object)bell), events.AddListener(EventExecuteID.GameEnd, (object)bell)), Is.EqualTo((true, false)));
        events.AddListener(EventExecuteID.GameEnd, "no bell");

        events.Execute<Bell>(EventExecuteID.GameEnd, b => b.ring());

        Assert.That(heard, Is.EqualTo(new[] { "handler" }));
        Assert.That(Log.TakeErrors(), Has.Length.EqualTo(1));
    }

    sealed class Ringside : MonoSingleton<Ringside>
    {
        public override void OnReset()
        {
        }
    }

    sealed record Bell(Action ring);
}
