using System.Numerics;

namespace Engine;

// Transform.Tree.cs    parents, children and the way between them

/// <summary>
/// An object's place in the world and in the tree. The world is left-handed: x right, y up, z forward; angles in degrees turn
/// about y, then about the own x, then about the own z. Enumerating it walks the children, who may leave on the way.
/// </summary>
public sealed partial class Transform : SceneComponent, IEnumerable<Transform>
{
    Vector3 _position, _scale = Vector3.One;
    Quaternion _rotation = Quaternion.Identity;

    // While it is stale, so is everything below.
    Matrix4x4 _world = Matrix4x4.Identity, _inverse;
    Quaternion _worldRotation = Quaternion.Identity;
    bool _isStale, _isInverseStale = true;
    int _version;

    internal Transform() { }

    public Vector3 localPosition
    {
        get => _position;
        set
        {
            if (_position == value)
                return;
            _position = value;
            MarkMoved();
        }
    }

    public Quaternion localRotation
    {
        get => _rotation;
        set
        {
            if (_rotation == value)
                return;
            _rotation = value;
            MarkMoved();
        }
    }

    public Vector3 localScale
    {
        get => _scale;
        set
        {
            if (_scale == value)
                return;
            _scale = value;
            MarkMoved();
        }
    }

    /// <summary>Read back from 0 up to 360.</summary>
    public Vector3 localAngles { get => Angles.From(_rotation); set => localRotation = Angles.ToRotation(value); }

    [Runtime]
    public Vector3 position
    {
        get => worldMatrix.Translation;
        set => localPosition = _parent?.ToLocal(value) ?? value;
    }

    [Runtime]
    public Quaternion rotation
    {
        get
        {
            if (_isStale)
                Place();
            return _worldRotation;
        }
        set => localRotation = _parent is { } above ? Quaternion.Conjugate(above.rotation) * value : value;
    }

    [Runtime] public Vector3 angles { get => Angles.From(rotation); set => rotation = Angles.ToRotation(value); }

    public Vector3 forward => Vector3.Transform(Vector3.UnitZ, rotation);
    public Vector3 right => Vector3.Transform(Vector3.UnitX, rotation);
    public Vector3 up => Vector3.Transform(Vector3.UnitY, rotation);

    /// <summary>Exact unless something above is turned and stretched unevenly at once.</summary>
    public Vector3 worldScale
    {
        get
        {
            if (_parent is null)
                return _scale;
            ref readonly var m = ref worldMatrix;
            return new(
                Vector3.Dot(new(m.M11, m.M12, m.M13), right),
                Vector3.Dot(new(m.M21, m.M22, m.M23), up),
                Vector3.Dot(new(m.M31, m.M32, m.M33), forward));
        }
    }

    /// <summary>From the own space to the world, for row vectors as System.Numerics has them.</summary>
    public ref readonly Matrix4x4 worldMatrix
    {
        get
        {
            if (_isStale)
                Place();
            return ref _world;
        }
    }

    /// <summary>From the world to the own space; all zero when a scale of 0 leaves no way back.</summary>
    public ref readonly Matrix4x4 inverseMatrix
    {
        get
        {
            if (_isStale || _isInverseStale)
            {
                if (!Matrix4x4.Invert(worldMatrix, out _inverse))
                    _inverse = default;
                _isInverseStale = false;
            }
            return ref _inverse;
        }
    }

    /// <summary>Another number after every change of <see cref="worldMatrix"/>.</summary>
    public int worldVersion
    {
        get
        {
            if (_isStale)
                Place();
            return _version;
        }
    }

    public Vector3 ToWorld(Vector3 point) => Vector3.Transform(point, worldMatrix);
    public Vector3 ToLocal(Vector3 point) => Vector3.Transform(point, inverseMatrix);

    /// <summary>Turns and scales, but does not move.</summary>
    public Vector3 ToWorldVector(Vector3 v) => Vector3.TransformNormal(v, worldMatrix);
    public Vector3 ToLocalVector(Vector3 v) => Vector3.TransformNormal(v, inverseMatrix);

    /// <summary>Turns its forward axis towards the point and keeps its head up.</summary>
    public void LookAt(Vector3 point)
    {
        var way = point - position;
        if (way.LengthSquared() > 1e-12f)
            rotation = Angles.Towards(way);
    }

    public void Turn(Vector3 angles, bool ownAxes = true)
    {
        var turn = Angles.ToRotation(angles);
        if (ownAxes)
            localRotation = Quaternion.Normalize(_rotation * turn);
        else
            rotation = Quaternion.Normalize(turn * rotation);
    }

    /// <summary>Sets all three at once, as clips do.</summary>
    internal void Place(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        (_position, _rotation, _scale) = (position, rotation, scale);
        MarkMoved();
    }

    void Place()
    {
        _world = Matrix4x4.CreateFromQuaternion(_rotation);
        (_world.X, _world.Y, _world.Z) = (_world.X * _scale.X, _world.Y * _scale.Y, _world.Z * _scale.Z);
        _world.Translation = _position;
        _worldRotation = _rotation;
        if (_parent is { } above)
        {
            _world *= above.worldMatrix;
            _worldRotation = above._worldRotation * _rotation;
        }
        (_isStale, _isInverseStale) = (false, true);
        _version++;
    }

    void MarkMoved()
    {
        if (_isStale)
            return;
        _isStale = true;
        foreach (var child in _children)
            child.MarkMoved();
    }
}
