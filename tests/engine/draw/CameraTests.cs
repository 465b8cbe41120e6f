using System.Numerics;

namespace Engine.Tests;

public sealed class CameraTests
{
    [TestCase(false)]
    [TestCase(true)]
    public void APointOfTheScreenIsWhereItIsSeen(bool orthographic)
    {
        using var loop = new TestLoop();
        var camera = new SceneObject("eye") { tag = "MainCamera" }.Add<Camera>();
        (camera.orthographic, camera.fieldOfView) = (orthographic, 36);
        camera.transform.position = new(16, 19.5f, -38);
        camera.transform.LookAt(new(0, 10.5f, 1.6f));
        var point = new Vector3(4, 12, 3);

        var seen = camera.WorldToScreen(point);
        var ray = camera.ScreenToRay(new(seen.X, seen.Y));

        Assert.That(Vector3.Distance(camera.ScreenToWorld(seen), point), Is.LessThan(0.01f));
        Assert.That(Vector3.Cross(ray.direction, point - ray.origin).Length(), Is.LessThan(0.01f));
        Assert.That(camera.WorldToScreen(new(0, 10.5f, 1.6f)) with { Z = 0 }, Is.EqualTo(new Vector3(640, 360, 0)).Using<Vector3>((a, b) => Vector3.Distance(a, b) < 0.1f));
        Assert.That(Camera.main, Is.SameAs(camera));
    }

    [Test]
    public void RightOnTheScreenIsRightInTheWorld()
    {
        using var loop = new TestLoop();
        var camera = new SceneObject("eye").Add<Camera>();
        var seen = camera.WorldToScreen(new(1, 1, 5));
        Assert.That((seen.X > 640, seen.Y > 360, MathF.Round(seen.Z, 3)), Is.EqualTo((true, true, 5f)));
    }
}
