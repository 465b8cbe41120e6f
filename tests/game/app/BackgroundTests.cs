using Engine.Tests;

namespace Game.Tests.App;

/// <summary>Places that come and go behind the screens.</summary>
public sealed class BackgroundTests
{
    TestLoop _loop = null!;
    BackgroundManager _backgrounds = null!;
    readonly TargetObjectContainer _targets = new();

    [SetUp]
    public void Start()
    {
        _loop = new();
        _backgrounds = new SceneObject("Scenes").Add<BackgroundManager>();
        _backgrounds.onLoaded += _targets.OnSceneLoaded;
        _backgrounds.onUnloaded += _targets.OnSceneUnloaded;
    }

    [TearDown]
    public void End() => _loop.Dispose();

    [Test]
    public void ABoxerReturnsHomeWhenThePlaceGoes()
    {
        var home = new SceneObject("Home");
        var boxer = new SceneObject("Rico", home.transform) { tag = "Player" };
        _targets.Init();
        var place = new SceneObject("StageFloor") { tag = "Respawn" };
        place.transform.localPosition = new(0, 0, 5);
        _targets.Init();

        _targets.ChangeParent(TargetTag.Player, "");
        _targets.ChangeParent(TargetTag.Player, "nowhere");
        Assert.That(boxer.transform.position, Is.EqualTo(new Vector3(0, 0, 5)));

        _targets.OnSceneUnloaded(Scenes.active);
        Assert.That(boxer.transform.parent, Is.SameAs(home.transform));
    }
}
