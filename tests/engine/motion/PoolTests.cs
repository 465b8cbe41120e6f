namespace Engine.Tests;

public sealed class PoolTests
{
    sealed class Spark : SceneComponent
    {
        [Runtime] public string life = "";
        void OnSpawned(SpawnPool pool) => life += sceneObject.isShown ? "+" : "?";
        void OnDespawned(SpawnPool pool) => life += sceneObject.isShown ? "-" : "?";
    }

    static (SpawnPool, Transform) Make(int ready = 0)
    {
        var template = SceneObject.NewTemplate("Spark");
        template.Add<Spark>();
        template.transform.localPosition = new(1, 2, 3);
        var pool = Pools.Create("HitEffect");
        pool.AddTemplate(template.transform, ready);
        return (pool, template.transform);
    }

    [Test]
    public void AnInstanceOutlivesTheOneThatItHungOn()
    {
        using var loop = new TestLoop();
        var (pool, template) = Make();
        var glove = new SceneObject("Glove");
        var spark = pool.Spawn("Spark", new SceneObject("Tip", glove.transform).transform)!;
        Assert.That((spark.localPosition, pool.TemplateOf(spark)), Is.EqualTo((template.localPosition, template)));
        spark.localPosition = default;

        glove.Destroy();

        Assert.That((spark.sceneObject.Get<Spark>()!.life, spark.parent, pool.IsSpawned(spark)), Is.EqualTo(("+-", pool.group, false)));
        Assert.That(pool.Spawn("Spark"), Is.SameAs(spark));
        Assert.That((spark.sceneObject.isShown, spark.localPosition), Is.EqualTo((true, template.localPosition)));

        Pools.Destroy("HitEffect");
        loop.Step();
        Assert.That(spark == null && !Pools.Has("HitEffect"));
    }

    [Test]
    public void InstancesReturnInTimeAndSurplusOnesGo()
    {
        using var loop = new TestLoop();
        var (pool, _) = Make(ready: 1);
        pool.life = 1;
        Assert.That(pool.group.childCount, Is.EqualTo(1));
        for (var i = 0; i < 3; i++)
            pool.Spawn("Spark");

        loop.Step(0.5f);
        Assert.That(pool.spawned, Has.Count.EqualTo(3));
        loop.Step(0.5f);
        Assert.That((pool.spawned.Count, pool.group.childCount), Is.EqualTo((0, 3)));
        loop.Step(31);
        loop.Step(1, frames: 3);
        Assert.That(pool.group.childCount, Is.EqualTo(1));
    }
}
