using System.Numerics;
using Engine.Tests;

namespace ContentBuilder.Tests;

/// <summary>Scenes from files, and what moves in them.</summary>
public sealed class SceneTests
{
    public sealed class Gate : SceneComponent
    {
        public static readonly List<string> seen = [];
        public SceneObject? keeper;

        protected override void Created() => seen.Add($"{sceneObject.name} of {sceneObject.scene.name}, {keeper?.name}");
        protected override void Enabled() => seen.Add("open");
        protected override void Destroyed() => seen.Add("gone");
    }

    const string Scenes = """
        folder: scenes
        main:
          children:
            Manager: {}
            Gate1: { component: Gate, fields: { keeper: Manager } }
            Gate2: { component: Gate, fields: { keeper: Gate1 } }
        match:
          children:
            Rope:
              shape: { box: [24, 3, 1], center: [0, 1, 0] }
            Boxer:
              shape: { capsule: [2, 17] }
              body: [1, 0, 0]
              tween:
                - { scale: [0.5, 1], for: 0.5, realTime: true, id: open }
                - { position: [[0, 0], [8, 0]], for: 2, ease: { 0: 0, 1: 1 } }
        """;

    TestCheckout _checkout = null!;

    [SetUp]
    public void MakeCheckout()
    {
        Gate.seen.Clear();
        _checkout = new() { ["content/scenes/all.yaml"] = Scenes, ["content/scenes.yaml"] = "[main, match]" };
    }

    [TearDown]
    public void RemoveCheckout() => _checkout.Dispose();

    TestLoop Start()
    {
        var report = _checkout.Build([new Data.DataStep(), new Data.TemplateStep()]);
        Assert.That(report.Faults, Is.Empty);
        return new(new() { contentFolder = report.Folder });
    }

    [Test]
    public void ASceneComesToLifeTogether()
    {
        using var loop = Start();
        var before = new SceneObject("Old");
        var kept = new SceneObject("Kept");
        kept.KeepThroughLoads();
        var heard = "";
        Engine.Scenes.onActiveChanged += (_, to) => heard += $"active {to.name}, ";
        Engine.Scenes.onLoaded += (scene, _) => heard += $"loaded {scene.name}, {Gate.seen.Count}";

        var main = Engine.Scenes.Load("Main")!;

        Assert.That(Gate.seen, Is.EqualTo(new[] { "Gate1 of main, Manager", "Gate2 of main, Gate1", "open", "open" }));
        Assert.That(heard, Is.EqualTo("active main, loaded main, 4"));
        Assert.That(before == null && kept != null && SceneObject.Find("/Manager")!.scene == main);
        Assert.That(new SceneObject().scene, Is.SameAs(main));
        Assert.That(Engine.Scenes.Load("nowhere"), Is.Null);
        Assert.That(main.isLoaded);
    }

    [Test]
    public void ASceneLoadsInTheBackground()
    {
        using var loop = Start();
        Engine.Scenes.Load(0);
        var load = Engine.Scenes.LoadAsync(1)!;
        Assert.That(load.isDone, Is.False);

        loop.Step(0, frames: 2);

        Assert.That((load.isDone, Engine.Scenes.active.name, Gate.seen.Count(s => s == "gone")), Is.EqualTo((true, "match", 2)));
        var boxer = SceneObject.Find("Boxer")!;
        Assert.That((boxer.Get<CapsuleShape>()!.height, SceneObject.Find("Rope")!.Get<BoxShape>()!.center), Is.EqualTo((17f, Vector3.UnitY)));
        Assert.That((boxer.transform.localScale, boxer.Get<SolidBody>()!.velocity), Is.EqualTo((new Vector3(0.5f), Vector3.UnitX)));
        Assert.That(Tweens.PlayingById("open"), Has.Count.EqualTo(1));
        boxer.Get<SolidBody>()!.Sleep();
        loop.Step(0.5f);
        Assert.That((boxer.transform.localScale, boxer.transform.localPosition), Is.EqualTo((Vector3.One, new Vector3(1.25f, 0, 0))));
    }
}
