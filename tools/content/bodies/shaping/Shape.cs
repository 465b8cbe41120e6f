using System.Numerics;

namespace ContentBuilder.Bodies.Shaping;

/// <summary>
/// Volumes that make one thing, in the order in which they melt into each other. A volume goes onto the bone that was named last;
/// inside <see cref="Pair"/> it comes twice, the second time mirrored.
/// </summary>
public sealed class Shape
{
    readonly List<Volume> _volumes = [];
    string _bone = "Root";
    Vector3 _origin;
    bool _paired;

    public IReadOnlyList<Volume> Volumes => _volumes;

    /// <summary>By so much every added volume is larger than it says: cloth on skin.</summary>
    public float Grown { get; set; }

    /// <summary>Size about the bone, for heads.</summary>
    public float Scale { get; set; } = 1;

    public Shape On(string bone)
    {
        _bone = bone;
        return this;
    }

    /// <summary>Later places count from here.</summary>
    public Shape From(Vector3 origin)
    {
        _origin = origin;
        return this;
    }

    public Shape Pair(Action<Shape> both)
    {
        _paired = true;
        both(this);
        _paired = false;
        return this;
    }

    /// <param name="pitch">Turns of the ball's own axes in degrees.</param>
    public Shape Ball(float x, float y, float z, float rx, float ry, float rz, float blend, float pitch = 0, float yaw = 0, float roll = 0, VolumeUse use = VolumeUse.Add) =>
        Put(new(VolumeKind.Ball, use, _bone, _bone, new(x, y, z), new(rx, ry, rz), 0, 0, blend, Angles(pitch, yaw, roll)));

    /// <param name="edge">Radius of its edges.</param>
    public Shape Box(float x, float y, float z, float rx, float ry, float rz, float edge, float blend, float pitch = 0, VolumeUse use = VolumeUse.Add) =>
        Put(new(VolumeKind.Box, use, _bone, _bone, new(x, y, z), new(rx, ry, rz), edge, 0, blend, Angles(pitch, 0, 0)));

    public Shape Cone(float x, float y, float z, float radius, float x2, float y2, float z2, float radius2, float blend, string? to = null) =>
        Put(new(VolumeKind.Cone, VolumeUse.Add, _bone, to ?? _bone, new(x, y, z), new(x2, y2, z2), radius, radius2, blend, Quaternion.Identity));

    public Shape Cone(Vector3 from, float radius, Vector3 to, float radius2, float blend) =>
        Cone(from.X, from.Y, from.Z, radius, to.X, to.Y, to.Z, radius2, blend);

    public Shape Lid(float x, float y, float z, float radius, float up, float down, float blend, Quaternion turn) =>
        Put(new(VolumeKind.Lid, VolumeUse.Add, _bone, _bone, new(x, y, z), new(up, down, 0), radius, 0, blend, turn));

    /// <summary>Cuts off what lies on the side to which the normal points.</summary>
    public Shape End(float x, float y, float z, float nx, float ny, float nz, float blend) =>
        Put(new(VolumeKind.Plane, VolumeUse.Cut, _bone, _bone, new(x, y, z), Vector3.Normalize(new(nx, ny, nz)), 0, 0, blend, Quaternion.Identity));

    /// <summary>Takes over volumes of another shape as they are, those of this one's blend radius made wider.</summary>
    public Shape Take(IEnumerable<Volume> volumes, float moreBlend = 0)
    {
        _volumes.AddRange(volumes.Select(v => v with { Blend = v.Blend + moreBlend }));
        return this;
    }

    /// <summary>The same for the other side of the body.</summary>
    public Shape Mirrored()
    {
        var other = new Shape { Grown = Grown, Scale = Scale };
        other._volumes.AddRange(_volumes.Select(v => v.Mirrored()));
        return other;
    }

    public static Quaternion Angles(float pitch, float yaw, float roll) =>
        Quaternion.CreateFromYawPitchRoll(yaw * MathF.PI / 180, pitch * MathF.PI / 180, roll * MathF.PI / 180);

    Shape Put(Volume volume)
    {
        volume = volume with { A = volume.A + _origin, B = volume.Kind == VolumeKind.Cone ? volume.B + _origin : volume.B };
        _volumes.Add(volume);
        if (_paired)
            _volumes.Add(volume.Mirrored());
        return this;
    }
}
