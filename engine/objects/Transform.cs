using System.Collections;
using System.Numerics;

namespace Engine;

/// <summary>
/// An object's place in the world and in the tree. The world is left-handed: x right, y up, z forward; angles in degrees turn
/// about y, then about the own x, then about the own z. Enumerating it walks the children, who may leave on the way.
/// </summary>
public sealed partial class Transform : SceneComponent, IEnumerable<Transform>
{
    internal Transform() { }

    public Vector3 localPosition { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Quaternion localRotation { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Vector3 localScale { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Read back from 0 up to 360.</summary>
    public Vector3 localAngles { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    [Runtime] public Vector3 position { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    [Runtime] public Quaternion rotation { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    [Runtime] public Vector3 angles { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Vector3 forward => throw new NotImplementedException();
    public Vector3 right => throw new NotImplementedException();
    public Vector3 up => throw new NotImplementedException();
    public Vector3 worldScale => throw new NotImplementedException();

    /// <summary>From the own space to the world, for row vectors as System.Numerics has them.</summary>
    public Matrix4x4 worldMatrix => throw new NotImplementedException();

    /// <summary>Another number after every change of <see cref="worldMatrix"/>.</summary>
    public int worldVersion => throw new NotImplementedException();

    public Transform? parent => throw new NotImplementedException();

    /// <summary>Every move says what it keeps: the place in the world, or the local one.</summary>
    public void SetParent(Transform? parent, bool keepWorld) => throw new NotImplementedException();
    public int childCount => throw new NotImplementedException();
    public Transform this[int i] => throw new NotImplementedException();

    /// <summary>Place among its siblings.</summary>
    [Runtime] public int index { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>A direct child by name, or a path with slashes.</summary>
    public Transform? Find(string nameOrPath) => throw new NotImplementedException();
    public Vector3 ToWorld(Vector3 point) => throw new NotImplementedException();
    public Vector3 ToLocal(Vector3 point) => throw new NotImplementedException();

    /// <summary>Turns and scales, but does not move.</summary>
    public Vector3 ToWorldVector(Vector3 v) => throw new NotImplementedException();
    public Vector3 ToLocalVector(Vector3 v) => throw new NotImplementedException();
    public void LookAt(Vector3 point) => throw new NotImplementedException();
    public void Turn(Vector3 angles, bool ownAxes = true) => throw new NotImplementedException();

    public IEnumerator<Transform> GetEnumerator() => throw new NotImplementedException();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
