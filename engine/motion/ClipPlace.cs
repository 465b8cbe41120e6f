using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Something that clips can move: a value of one node. Whoever mixes clips gathers the values of all of them first and writes
/// the result once. Tracks that move the same thing find places that are equal.
/// </summary>
public sealed class ClipPlace : IEquatable<ClipPlace>
{
    delegate void Writer(ReadOnlySpan<float> value);

    readonly object owner;
    readonly ClipTarget target;
    readonly string member;
    readonly Writer write;

    ClipPlace(object owner, ClipTrack track, Writer write) => (this.owner, target, member, width, this.write) = (owner, track.target, track.member, track.width, write);

    /// <summary>How many numbers the value has.</summary>
    public int width { get; }

    /// <summary>The numbers are a quaternion: mixed ones need to be normalised.</summary>
    public bool isRotation => target == ClipTarget.Rotation;

    /// <summary>What it moves was destroyed.</summary>
    public bool isGone => owner is Mortal { isGone: true };

    /// <param name="value">The first numbers of it, as many as the place has.</param>
    public void Write(Vector4 value) => write(MemoryMarshal.CreateReadOnlySpan(ref value.X, width));

    /// <summary>What a track moves on an object or below it; null if there is no such thing.</summary>
    public static ClipPlace? Find(SceneObject root, ClipTrack track)
    {
        var node = track.node.Length == 0 ? root.transform : root.transform.FindRecursively(track.node);
        if (node == null)
            return null;

        switch (track.target)
        {
            case ClipTarget.Position:
                return new(node, track, v => node.localPosition = new(v));
            case ClipTarget.Rotation:
                return new(node, track, v => node.localRotation = new(v[0], v[1], v[2], v[3]));
            case ClipTarget.Scale:
                return new(node, track, v => node.localScale = new(v));
            case ClipTarget.BlendShape:
                var renderer = node.sceneObject.Get<SkinnedRenderer>();
                var shape = Array.IndexOf(renderer?.mesh?.blendShapes ?? [], track.member);
                return shape < 0 ? null : new(renderer!, track, v => renderer!.SetBlend(shape, v[0]));
        }

        foreach (var component in node.sceneObject.AllOn<SceneComponent>())
            if (FieldSet.Of(component.GetType()).Find(track.member) is { } field && Convert(field.type, track.width) is { } convert)
                return new(component, track, v => field.Set(component, convert(v)));
        return null;
    }

    public bool Equals(ClipPlace? other) => other != null && owner == other.owner && target == other.target && member == other.member;
    public override bool Equals(object? other) => Equals(other as ClipPlace);
    public override int GetHashCode() => HashCode.Combine(owner, target, member);

    delegate object Reader(ReadOnlySpan<float> value);

    static Reader? Convert(Type type, int width) => (Type.GetTypeCode(type), width) switch
    {
        (TypeCode.Single, 1) => v => v[0],
        (TypeCode.Int32, 1) when !type.IsEnum => v => (int)MathF.Round(v[0]),
        (TypeCode.Boolean, 1) => v => v[0] > 0.5f,
        (_, 2) when type == typeof(Vector2) => v => new Vector2(v),
        (_, 3) when type == typeof(Vector3) => v => new Vector3(v),
        (_, 4) when type == typeof(Vector4) => v => new Vector4(v),
        (_, 4) when type == typeof(Color) => v => new Color(v[0], v[1], v[2], v[3]),
        _ => null,
    };
}
