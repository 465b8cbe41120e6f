using System.Numerics;

namespace Engine.Tests;

public sealed class SkinnedRendererTests
{
    const int Bones = 60, Parts = 6;

    /// <summary>A mesh with one corner on each bone and, beside it, one between this bone and the next.</summary>
    static Mesh NewPart(Transform[] skeleton, int number)
    {
        Vector3 P(int bone, float aside) => skeleton[bone].position + new Vector3(aside, number, 0);
        var corners = Enumerable.Range(0, Bones).SelectMany(b => new[]
        {
            new MeshVertex { point = P(b, 0.5f), boneIds = Geometry.Pack(b, 0, 0, 0), boneWeights = Geometry.Pack(255, 0, 0, 0) },
            new MeshVertex { point = P(b, 0.7f), boneIds = Geometry.Pack(b, (b + 1) % Bones, 0, 0), boneWeights = Geometry.Pack(155, 100, 0, 0) },
        }).ToArray();
        var poses = skeleton.Select(b => Matrix4x4.Invert(b.worldMatrix, out var pose) ? pose : default).ToArray();
        return new($"part{number}", [new(corners, [0, 1, 2])], poses, [.. skeleton.Select(b => b.sceneObject.name)]);
    }

    static Transform[] NewSkeleton()
    {
        var bones = new List<Transform>();
        for (var i = 0; i < Bones; i++)
        {
            var bone = new SceneObject($"Bone{i}", i == 0 ? null : bones[(i - 1) / 2]).transform;
            bone.localPosition = new(0.3f * i, 1, -0.2f);
            bones.Add(bone);
        }
        return [.. bones];
    }

    [Test]
    public void PartsOfOneSkeletonShareItsBones()
    {
        using var loop = new TestLoop();
        var skeleton = NewSkeleton();
        var parts = Enumerable.Range(0, Parts).Select(i => NewPart(skeleton, i)).ToArray();
        var alone = parts.Select(part =>
        {
            var renderer = new SceneObject(part.name).Add<SkinnedRenderer>();
            (renderer.mesh, renderer.bones) = (part, skeleton);
            return renderer;
        }).ToArray();
        var together = new SceneObject("together").Add<SkinnedRenderer>();
        together.mesh = Mesh.Combine([.. parts.Select(p => (p, 0))]);
        together.bones = [.. parts.SelectMany(_ => skeleton)];

        for (var i = 0; i < Bones; i++)
            skeleton[i].localAngles = new(7 * i, -11 * i, 3 * i);

        Assert.That((together.mesh.bindPoses.Length, together.boneCount), Is.EqualTo((Parts * Bones, Bones)));
        for (var part = 0; part < Parts; part++)
            for (var corner = 0; corner < 2 * Bones; corner++)
                Assert.That(Vector3.Distance(together.PointOf(part, corner), alone[part].PointOf(0, corner)), Is.LessThan(0.001f));
    }

    [Test]
    public void APartWithoutItsBonesStaysWithTheRoot()
    {
        using var loop = new TestLoop();
        var skeleton = NewSkeleton();
        var renderer = new SceneObject("hat").Add<SkinnedRenderer>();
        (renderer.mesh, renderer.bones, renderer.rootBone) = (NewPart(skeleton, 0), [null, .. skeleton[1..]], new SceneObject("root").transform);
        var before = renderer.PointOf(0, 0);

        renderer.rootBone.position = new(5, 0, 0);

        Assert.That(Vector3.Distance(renderer.PointOf(0, 0), before + new Vector3(5, 0, 0)), Is.LessThan(0.001f));
    }

    [Test]
    public void MeshesWithBlendShapesStayAlone()
    {
        var face = new Mesh("face", [new([default], [0, 0, 0], [new([0], [Vector3.UnitY], [Vector3.Zero])])], blendShapes: ["Blink"]);
        Assert.That(() => Mesh.Combine([(face, 0)]), Throws.ArgumentException.With.Message.Contains("face"));
    }

    [Test]
    public void AMeshComesBackFromItsFile()
    {
        using var loop = new TestLoop();
        var mesh = NewPart(NewSkeleton(), 2);
        var part = mesh[0].part;
        var shaped = new Mesh("shaped", [new(part.vertices, part.indices, [new([1], [new(1, 2, 3)], [Vector3.UnitX])])], mesh.bindPoses, mesh.boneNames, ["Open"]);
        using var file = new MemoryStream();
        shaped.Write(new(file));

        var read = Mesh.Read(new("meshes/shaped", file.ToArray()));

        Assert.That(read.blendShapes, Is.EqualTo(new[] { "Open" }));
        Assert.That((read.boneNames, read.bindPoses, read.bounds), Is.EqualTo((mesh.boneNames, mesh.bindPoses, mesh.bounds)));
        Assert.That((read[0].part.vertices, read[0].part.indices, read[0].part.shapes[0].points), Is.EqualTo((part.vertices, part.indices, new Vector3[] { new(1, 2, 3) })));
    }
}
