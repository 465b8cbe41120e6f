using System.Numerics;

namespace Engine.Tests;

public sealed class EffectTests
{
    static Particles Make(Action<Particles>? set = null)
    {
        var node = new SceneObject("Effect") { active = false };
        var particles = node.Add<Particles>();
        set?.Invoke(particles);
        node.active = true;
        return particles;
    }

    [Test]
    public void ParticlesComeFlyAndVanish()
    {
        using var loop = new TestLoop();
        var sparks = Make(p => (p.burst, p.rate, p.duration, p.lifetime, p.speed, p.spread) = (5, 16, 0.5f, new(0.25f), new(8), 0));
        Assert.That(sparks.count, Is.EqualTo(5));

        loop.Step(0.125f);
        Assert.That(sparks.count, Is.EqualTo(7));
        Assert.That(sparks.bounds.max.Y, Is.EqualTo(2).Within(0.01f), "a unit along the way, and one for the size");
        loop.Step(0.125f, frames: 3);
        Assert.That((sparks.isPlaying, sparks.count), Is.EqualTo((true, 4)));
        loop.Step(0.25f);
        Assert.That(sparks.isPlaying, Is.False);
    }

    [Test]
    public void ALoopGoesOnUntilItIsStopped()
    {
        using var loop = new TestLoop();
        var aura = Make(p => (p.rate, p.loop, p.duration, p.lifetime) = (10, true, 0.3f, new(0.5f)));
        Clock.scale = 0;
        loop.Step(1);
        Assert.That(aura.count, Is.Zero);
        aura.Advance(3, children: true);
        Assert.That(aura.count, Is.InRange(4, 6));
        aura.Stop();
        Assert.That(aura.isPlaying);
        aura.Advance(0.6f, children: false);
        Assert.That(aura.isPlaying, Is.False);
    }

    [Test]
    public void AttractedParticlesArrive()
    {
        using var loop = new TestLoop();
        var coins = Make(p => (p.burst, p.spread, p.speed, p.lifetime) = (20, 180, new(5, 20), new(1)));
        coins.sceneObject.Add<ParticleAttractor>().target = new SceneObject { transform = { localPosition = new(50, 30, 0) } }.transform;

        loop.Step(0.02f, frames: 49);

        Assert.That(Vector3.Distance(coins.bounds.center, new(50, 30, 0)), Is.LessThan(1));
    }

    [Test]
    public void AnEmptyTrailTakesItsObjectAlong()
    {
        using var loop = new TestLoop();
        var trail = new SceneObject().Add<TrailRenderer>();
        loop.Step();
        trail.destroyWhenEmpty = true;
        loop.Step();
        Assert.That(trail != null);
        trail!.time = 0;
        loop.Step();
        Assert.That(trail == null);
    }
}
