using Engine.Tests;

namespace Game.Tests.App;

public sealed class GameModeTests
{
    static readonly List<string> _steps = [];

    TestLoop _loop = null!;
    GameModeManager _modes = null!;

    abstract class TestMode : GameMode
    {
        public override void OnEnterMode() => Note("in");

        public override void OnLeaveMode() => Note("out");

        public override bool Back() => ModeId == GameType.Shop;

        void Note(string what) => _steps.Add($"{ModeId} {what}, now {GameManager.curGameMode?.ModeId}");
    }

    [Mode(GameType.Menu)]
    sealed class Lobby : TestMode;

    [Mode(GameType.Shop)]
    sealed class Store : TestMode;

    [SetUp]
    public void Start()
    {
        _steps.Clear();
        _loop = new();
        _modes = GameModeManager.instance;
        _modes._gameModes = [null, new SceneObject().Add<Store>(), new SceneObject().Add<Lobby>()];
    }

    [TearDown]
    public void End() => _loop.Dispose();

    [Test]
    public void TheNextModeIsCurrentWhileTheLastOneLeaves()
    {
        _modes.Change("Menu");
        _modes.Change(GameType.Menu);
        _modes.Change("Shop");

        Assert.That(_steps, Is.EqualTo(["Menu in, now Menu", "Menu out, now Shop", "Shop in, now Shop"]));
        Assert.That(_modes.Back(), Is.True);
    }

    [TestCase("Invalid")]
    [TestCase("2", Description = "a number is no name")]
    [TestCase("menu")]
    [TestCase("GearNonsense")]
    [TestCase("EventNews", Description = "nothing runs there")]
    [TestCase(null)]
    public void WhereNothingRunsTheModeStays(string? name)
    {
        _modes.Change(GameType.Menu);

        _modes.Change(name);

        Assert.That((_modes.curGameMode?.ModeId, _steps.Count), Is.EqualTo((GameType.Menu, 1)));
    }
}
