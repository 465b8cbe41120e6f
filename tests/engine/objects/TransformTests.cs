using System.Numerics;

namespace Engine.Tests;

public sealed class TransformTests
{
    static readonly Vector3 tiny = new(1e-4f);

    [Test]
    public void TheWorldIsLeftHanded()
    {
        using var loop = new TestLoop();
        var node = new SceneObject().transform;

        node.localAngles = new(0, 90, 0);
        Assert.That(Near(node.forward, Vector3.UnitX), "turns to the right");
        node.localAngles = new(90, 0, 0);
        Assert.That(Near(node.forward, -Vector3.UnitY), "nods");
        node.localAngles = new(0, 0, 90);
        Assert.That(Near(node.right, Vector3.UnitY), "rolls to the left");
        node.LookAt(new(-5, 0, 0));
        Assert.That(Near(node.forward, -Vector3.UnitX) && Near(node.up, Vector3.UnitY));
    }

    [TestCase(0, 0, 0)]
    [TestCase(30, 200, 310)]
    [TestCase(300, 20, 45)]
    [TestCase(90, 70, 0)]
    public void AnglesComeBackAsTheyWereSet(float x, float y, float z)
    {
        using var loop = new TestLoop();
        var node = new SceneObject().transform;
        node.localAngles = new(x, y, z);
        Assert.That(Vector3.Distance(node.localAngles, new(x, y, z)), Is.LessThan(0.05f));
    }

    [Test]
    public void AMoveKeepsTheWorldsPlaceOrTheLocalOne()
    {
        using var loop = new TestLoop();
        var hand = new SceneObject("Hand").transform;
        (hand.localPosition, hand.localAngles, hand.localScale) = (new(10, 0, 0), new(0, 90, 0), new(2, 2, 2));
        var glove = new SceneObject("Glove").transform;
        glove.localPosition = new(1, 2, 3);

        glove.SetParent(hand, keepWorld: true);
        Assert.That(Near(glove.position, new(1, 2, 3)) && Near(glove.forward, Vector3.UnitZ) && Near(glove.worldScale, Vector3.One));
        Assert.That(Near(hand.ToLocal(new(1, 2, 3)), glove.localPosition));

        glove.localPosition = new(0, 0, 1);
        hand.SetParent(new SceneObject { transform = { localPosition = new(0, 5, 0) } }.transform, keepWorld: false);
        Assert.That(Near(glove.position, new(12, 5, 0)), "what moves above moves all below");

        hand.parent!.SetParent(glove, keepWorld: false);
        Assert.That(Log.TakeErrors(), Has.Length.EqualTo(1), "nothing can hang below itself");
    }

    [Test]
    public void ChildrenMayLeaveWhileTheyAreWalked()
    {
        using var loop = new TestLoop();
        var grid = new SceneObject("Grid").transform;
        for (var i = 0; i < 4; i++)
            _ = new SceneObject($"{i}", grid);
        grid[3].index = 1;
        Assert.That(string.Concat(grid.Select(c => c.sceneObject.name)), Is.EqualTo("0312"));

        var seen = "";
        foreach (var child in grid)
        {
            seen += child.sceneObject.name;
            grid[0].sceneObject.Destroy();
            if (grid.childCount > 1)
                grid[grid.childCount - 1].sceneObject.Destroy();
        }
        Assert.That((seen, grid.childCount), Is.EqualTo(("031", 0)));
    }

    static bool Near(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < tiny.X;
}
