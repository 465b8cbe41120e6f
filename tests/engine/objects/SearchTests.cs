namespace Engine.Tests;

public sealed class SearchTests
{
    [TestCase("Pools", "/GameData/Pools")]
    [TestCase("GameData/Pools", "/GameData/Pools")]
    [TestCase("/GameData/Pools", "/GameData/Pools")]
    [TestCase("/Pools", null)]
    [TestCase("Hidden", null)]
    [TestCase("Spark", "/GameData/Pools/Spark")]
    [TestCase("GameData/Spark", null)]
    public void ObjectsAreFoundByNameAndPath(string path, string? expected)
    {
        using var loop = new TestLoop();
        var data = new SceneObject("GameData");
        var pools = new SceneObject("Pools", data.transform);
        _ = new SceneObject("Hidden", pools.transform) { active = false };
        _ = new SceneObject("Spark", pools.transform);

        Assert.That(SceneObject.Find(path)?.path, Is.EqualTo(expected));
    }

    [Test]
    public void ComponentsAreFoundByType()
    {
        using var loop = new TestLoop();
        var root = Actor.New("Root");
        var hidden = Actor.New("Hidden", root.transform);
        var last = Actor.New("Last", root.transform);
        hidden.sceneObject.active = false;
        var leaf = new SceneObject("Leaf", hidden.transform);

        Assert.That(root.sceneObject.AllBelow<Actor>(), Is.EqualTo(new[] { root, last }));
        Assert.That(root.sceneObject.AllBelow<IEnumerable<Transform>>(hiddenToo: true), Has.Count.EqualTo(4));
        Assert.That(leaf.GetAbove<Actor>(), Is.SameAs(hidden));
        Assert.That(SceneObject.FindAll<Actor>(), Is.EqualTo(new[] { root, last }));
        Assert.That(SceneObject.FindAll<Actor>(hiddenToo: true), Is.EqualTo(new[] { root, hidden, last }));
    }

    [Test]
    public void TheOldestAreFoundFirstAfterManyWereDestroyed()
    {
        using var loop = new TestLoop();
        var all = Enumerable.Range(0, 300).Select(i => Actor.New($"{i}")).ToList();
        foreach (var actor in all.Where((_, i) => i % 3 != 0))
            actor.sceneObject.Destroy();

        loop.Step();
        all.Add(Actor.New("Last"));

        Assert.That(SceneObject.FindAll<Actor>(), Is.EqualTo(all.Where(a => a != null)));
        all[3].sceneObject.Destroy();
        Assert.That(SceneObject.FindAll<Actor>()[1], Is.SameAs(all[6]));
    }
}
