using System.Numerics;

namespace Engine.Tests;

public sealed class BodyTests
{
    sealed class Feeler : SceneComponent
    {
        [Runtime] public string felt = "";
        [Runtime] public Collision? last;
        int _step;

        protected override void EachFixedStep() => _step++;

        protected override void CollisionBegan(Collision collision)
        {
            felt += $"began{_step + 1} ";
            last = collision;
        }

        protected override void CollisionEnded(Collision collision) => felt += $"ended{_step + 1} ";
    }

    static SolidBody Ball(float x)
    {
        var node = new SceneObject("Ball") { transform = { localPosition = new(x, 0, 0) } };
        node.Add<SphereShape>().radius = 1;
        node.Add<Feeler>();
        return node.Add<SolidBody>();
    }

    [Test]
    public void ABodyStopsAtAWall()
    {
        using var loop = new TestLoop();
        var ball = Ball(0);
        ball.velocity = new(10, 0, 0);
        var wall = new SceneObject("Wall") { transform = { localPosition = new(6.05f, 0, 0) } };
        wall.Add<BoxShape>().size = new(1.9f, 4, 4);
        var other = wall.Add<Feeler>();
        var feeler = ball.sceneObject.Get<Feeler>()!;
        loop.Step(0);

        loop.Step(Clock.fixedStep, frames: 40);
        Assert.That((feeler.felt, other.felt), Is.EqualTo(("began21 ", "began21 ")));
        Assert.That(ball.transform.position.X, Is.EqualTo(4.1f).Within(1e-4f));
        Assert.That((feeler.last!.transform, feeler.last.normal), Is.EqualTo((wall.transform, -Vector3.UnitX)));
        Assert.That(Vector3.Distance(feeler.last.point, new(5.1f, 0, 0)), Is.LessThan(1e-3f));

        ball.Sleep();
        loop.Step(Clock.fixedStep);
        Assert.That(feeler.felt, Is.EqualTo("began21 ended41 "));
    }

    [Test]
    public void BodiesPassThroughEachOtherAndLearnOfIt()
    {
        using var loop = new TestLoop();
        var (left, right) = (Ball(0), Ball(4));
        left.velocity = new(50, 0, 0);
        loop.Step(0);

        loop.Step(Clock.fixedStep, frames: 10);

        Assert.That(left.transform.position.X, Is.EqualTo(10).Within(1e-3f));
        Assert.That(right.sceneObject.Get<Feeler>()!.felt, Is.EqualTo("began2 ended7 "));
    }

    static IEnumerable<TestCaseData> Pairs()
    {
        var turned = new Vector3(0, 45, 0);
        yield return new("capsule", new Vector3(3, 0, 0), Vector3.Zero, 1.5f);
        yield return new("capsule", new Vector3(0, 4, 0), Vector3.Zero, 1f);        // height 4, the box reaches up to 1
        yield return new("capsule", new Vector3(3, 0, 0), turned, 2.5f - MathF.Sqrt(2));
        yield return new("capsule", new Vector3(1.2f, 0, 0), Vector3.Zero, -0.3f);
        yield return new("capsule", new Vector3(0.9f, 0, 0), Vector3.Zero, -0.6f);
        yield return new("box", new Vector3(3, 0, 0), Vector3.Zero, 1f);
        yield return new("box", new Vector3(3, 0, 0), turned, 2 - MathF.Sqrt(2));
        yield return new("box", new Vector3(0, 1.5f, 0), turned, -0.5f);
    }

    [TestCaseSource(nameof(Pairs))]
    public void DistancesFromABox(string kind, Vector3 place, Vector3 angles, float expected)
    {
        using var loop = new TestLoop();
        var box = new SceneObject { transform = { localAngles = angles } }.Add<BoxShape>();
        var node = new SceneObject { transform = { localPosition = place } };
        SolidShape shape = kind == "box" ? node.Add<BoxShape>() : node.Add<CapsuleShape>();

        // They count as they are now, not as they were at the last look.
        Gap.Between(shape, box);
        box.size = new(2, 2, 2);
        if (shape is BoxShape other)
            other.size = new(2, 2, 2);
        else
            ((CapsuleShape)shape).height = 4;

        var gap = Gap.Between(shape, box);

        Assert.That(gap.distance, Is.EqualTo(expected).Within(1e-3f));
        node.transform.position -= gap.normal * gap.distance;
        Assert.That(Gap.Between(shape, box).distance, Is.Zero.Within(1e-3f), "the normal leads to where they just touch");
    }
}
