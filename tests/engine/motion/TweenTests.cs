using System.Numerics;

namespace Engine.Tests;

public sealed class TweenTests
{
    [Test]
    public void AnOpeningTweenIsKnownWhenItsObjectStarts()
    {
        using var loop = new TestLoop();
        var template = SceneObject.NewTemplate("Popup");
        var opening = template.Add<ScaleTween>();
        opening.from = Vector3.Zero;
        opening.to = Vector3.One;
        opening.delay = 0.125f;
        opening.duration = 0.25f;
        var popup = template.Add<Opening>();
        var root = template.Copy();

        var ends = new List<int>();
        root.Get<Opening>()!.ended = () => ends.Add(Clock.frame);
        loop.Step(0.125f);
        Assert.That((root.Get<Opening>()!.tweens, root.transform.localScale), Is.EqualTo((1, Vector3.Zero)));
        loop.Step(0.125f, frames: 5);

        // It was made before the first frame, so that one is the first that counts.
        Assert.That(ends, Is.EqualTo(new[] { 3 }));
        Assert.That(root.transform.localScale, Is.EqualTo(Vector3.One));
    }

    sealed class Opening : SceneComponent
    {
        [Runtime] public int tweens;
        [Runtime] public Action? ended;

        protected override void Started()
        {
            tweens = Tweens.Playing(sceneObject).Count;
            foreach (var tween in Tweens.Playing(sceneObject))
                tween.onComplete = ended;
        }
    }

    [Test]
    public void TimeCountsFromTheFrameAfterTheStart()
    {
        using var loop = new TestLoop();
        var actor = Actor.New();
        var values = new List<float>();
        actor.eachFrame = () =>
        {
            actor.eachFrame = null;
            Tweens.Float(10, 20, 0.5f, values.Add).onComplete = () => values.Add(Clock.frame);
        };

        loop.Step(0.25f, frames: 5);

        Assert.That(values, Is.EqualTo(new[] { 10f, 15, 20, 3 }));
    }

    [TestCase(1, false, "0 0.5 1 1 1 1 1")]
    [TestCase(2, false, "0 0.5 0 0.5 1 1 1")]
    [TestCase(1, true, "0 0.5 1 0.5 0 0 0")]
    [TestCase(-1, true, "0 0.5 1 0.5 0 0.5 1")]
    public void PassesRepeatAndSwing(int loops, bool swing, string expected)
    {
        using var loop = new TestLoop();
        var value = 0f;
        var tween = Tweens.Float(0, 1, 0.5f, x => value = x);
        (tween.loops, tween.swing) = (loops, swing);

        var seen = new List<float>();
        for (var i = 0; i < 7; i++)
        {
            seen.Add(value);
            loop.Step(0.25f);
        }

        Assert.That(string.Join(' ', seen), Is.EqualTo(expected));
    }

    [Test]
    public void ATweenGoesOnFromThePresentValueWhenItsDelayIsOver()
    {
        using var loop = new TestLoop();
        var node = new SceneObject().transform;
        Tweens.Move(node, new(10, 0, 0), 0.5f).delay = 0.25f;
        node.localPosition = new(-10, 0, 0);

        loop.Step(0.25f);
        Assert.That(node.localPosition.X, Is.EqualTo(-10));
        loop.Step(0.25f);
        Assert.That(node.localPosition.X, Is.EqualTo(0));

        var others = Tweens.Playing(node.sceneObject);
        node.sceneObject.Destroy();
        loop.Step();
        Assert.That(others.Single().isPlaying, Is.False);
    }

    [Test]
    public void OrdersActWithinTheCall()
    {
        using var loop = new TestLoop();
        var (value, done) = (0f, 0);
        Tweens.Call(0, () => done++);
        Tweens.Float(0, 5, 0, x => value = x);
        Assert.That((done, value), Is.EqualTo((1, 5f)));

        var tween = Tweens.Float(0, 1, 1, x => value = x);
        tween.onComplete = () => done++;
        tween.Complete();
        Assert.That((done, value, tween.isPlaying), Is.EqualTo((2, 1f, false)));
        tween.Restart();
        loop.Step(0.5f);
        tween.Kill();
        loop.Step(1);
        Assert.That((done, value), Is.EqualTo((2, 0.5f)));
        tween.Play();
        loop.Step(0.5f);
        Assert.That((done, value), Is.EqualTo((3, 1f)));
    }

    [Test]
    public void AComponentPlaysBackToItsBeginning()
    {
        using var loop = new TestLoop();
        var tween = TweenComponent.Begin<PositionTween>(new SceneObject(), 0.5f);
        tween.to = new(8, 0, 0);
        loop.Step(0.25f);
        tween.Play(forward: false);
        loop.Step(0.125f);
        Assert.That(tween.transform.localPosition.X, Is.EqualTo(2));
        loop.Step(0.5f);
        Assert.That((tween.transform.localPosition.X, tween.tween.isPlaying), Is.EqualTo((0f, false)));
        tween.Play();
        loop.Step(0.5f);
        Assert.That(tween.transform.localPosition.X, Is.EqualTo(8));
    }
}
