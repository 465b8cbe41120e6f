namespace Game.Tests.Fight.Boxer;

public sealed class WanderTests
{
    /// <summary>Whatever they do, they stay at arm's length, in the ring and face to face.</summary>
    [TestCase(1)]
    [TestCase(2)]
    [TestCase(3)]
    public void BoxersKeepTheirDistance(int seed)
    {
        using var ring = new TestRing(roundSeconds: 600);
        var random = new RandomSource(seed);
        CommandID[] commands = [CommandID.Jab_L, CommandID.Jab_R, CommandID.Hook_L, CommandID.Evade_L, CommandID.Evade_R, CommandID.Block, CommandID.Idle];
        var (least, most, way) = (float.MaxValue, 0f, 0f);
        for (var i = 0; i < 400; i++)
        {
            var before = ring.Player.transform.position;
            ring.Player.ProcRecovery(TestRing.MaxHP, TestRing.MaxHP);
            ring.Enemy.ProcRecovery(TestRing.MaxHP, TestRing.MaxHP);
            (i % 2 == 0 ? ring.Player : ring.Enemy).Command(random.Pick(commands));
            ring.Run(0.125f);

            var between = ring.Enemy.transform.position - ring.Player.transform.position;
            (least, most) = (Math.Min(least, between.Length()), Math.Max(most, between.Length()));
            way += Vector3.Distance(before, ring.Player.transform.position);
            Assert.That(Vector3.Dot(ring.Player.transform.forward, Vector3.Normalize(between)), Is.GreaterThan(0.99f), "They look at each other");
        }

        Assert.Multiple(() =>
        {
            Assert.That(least, Is.GreaterThan(12));
            Assert.That(most, Is.LessThan(23));
            Assert.That(way, Is.GreaterThan(30), "They move");
        });
    }

    [TestCase(0, 0, 1, CollisionDirection.Front)]
    [TestCase(1, 0, 0, CollisionDirection.Right)]
    [TestCase(0, 0, -1, CollisionDirection.Back)]
    [TestCase(-1, 0, 0, CollisionDirection.Left)]
    public void DirectionsAreThoseOfTheBoxer(float x, float y, float z, CollisionDirection expected) =>
        Assert.That(WanderSystem.DirectionOf(Vector3.UnitZ, new(x, y, z)), Is.EqualTo(expected));
}
