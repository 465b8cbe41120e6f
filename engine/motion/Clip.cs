using System.Collections.Immutable;
using System.Numerics;

namespace Engine;

/// <summary>What happens at the end of a clip.</summary>
public enum WrapMode { Default, Once, Loop, PingPong, Hold }

/// <summary>
/// A movement: values of nodes and their components at even steps of time. It touches only what it has tracks for.
/// </summary>
public sealed class Clip : IAsset<Clip>
{
    public Clip(string name, float length, float frameRate, IEnumerable<ClipTrack> tracks, IEnumerable<ClipEvent>? events = null)
    {
        this.name = name;
        this.length = length;
        this.frameRate = frameRate;
        this.tracks = [.. tracks];
        this.events = [.. (events ?? []).OrderBy(e => e.time)];
    }

    public string name { get; set; }

    /// <summary>In seconds.</summary>
    public float length { get; }

    /// <summary>Values kept for each second.</summary>
    public float frameRate { get; }
    public WrapMode wrapMode { get; set; }
    public ImmutableArray<ClipTrack> tracks { get; }

    /// <summary>In the order of their times.</summary>
    public IReadOnlyList<ClipEvent> events { get; }

    /// <summary>Poses an object as the clip has it at a moment.</summary>
    public void Sample(SceneObject root, float time)
    {
        foreach (var track in tracks)
            ClipPlace.Find(root, track)?.Write(track.Read(time * frameRate));
    }

    public static Clip Read(AssetFile file)
    {
        using var reader = file.Open();
        var (length, frameRate, wrap) = (reader.ReadSingle(), reader.ReadSingle(), (WrapMode)reader.ReadByte());
        var tracks = new ClipTrack[reader.ReadInt32()];
        for (var i = 0; i < tracks.Length; i++)
            tracks[i] = new(reader.ReadString(), (ClipTarget)reader.ReadByte(), reader.ReadString(), reader.ReadByte(), reader.ReadMany<float>());
        var events = new ClipEvent[reader.ReadInt32()];
        for (var i = 0; i < events.Length; i++)
            events[i] = new(reader.ReadSingle(), reader.ReadString(), reader.ReadString());
        return new(file.name, length, frameRate, tracks, events) { wrapMode = wrap };
    }

    /// <summary>Writes the file that <see cref="Read"/> reads.</summary>
    public void Write(BinaryWriter writer)
    {
        writer.Write(length);
        writer.Write(frameRate);
        writer.Write((byte)wrapMode);
        writer.Write(tracks.Length);
        foreach (var track in tracks)
        {
            writer.Write(track.node);
            writer.Write((byte)track.target);
            writer.Write(track.member);
            writer.Write((byte)track.width);
            writer.WriteMany<float>(track.values);
        }
        writer.Write(events.Count);
        foreach (var call in events)
        {
            writer.Write(call.time);
            writer.Write(call.method);
            writer.Write(call.argument);
        }
    }
}

/// <summary>A method that the object is sent when the clip's head passes the time.</summary>
public sealed record ClipEvent(float time, string method, string argument = "");

/// <summary>What a track moves.</summary>
public enum ClipTarget
{
    /// <summary>Local position, 3 numbers.</summary>
    Position,

    /// <summary>Local rotation as a quaternion, 4 numbers.</summary>
    Rotation,

    /// <summary>Local scale, 3 numbers.</summary>
    Scale,

    /// <summary>The blend shape named by <see cref="ClipTrack.member"/>, 1 number.</summary>
    BlendShape,

    /// <summary>A number, colour, vector or switch of a component of the node, named by <see cref="ClipTrack.member"/>.</summary>
    Member,
}

/// <summary>One value that a clip moves.</summary>
/// <param name="node">Name of the node, or its path with slashes; empty for the object that plays the clip.</param>
/// <param name="width">How many numbers the value has.</param>
/// <param name="values">For each step all numbers of the value. A single step stands for the whole clip.</param>
public sealed record ClipTrack(string node, ClipTarget target, string member, int width, float[] values)
{
    readonly int _last = values.Length / width - 1;

    /// <summary>The value at a step with a fraction, such as <c>time × frameRate</c>. Rotations come out normalised.</summary>
    public Vector4 Read(float step)
    {
        step = Math.Clamp(step, 0, _last);
        var from = Math.Min((int)step, Math.Max(0, _last - 1));
        var share = step - from;
        var value = share == 0 ? At(from) : At(from) * (1 - share) + At(from + 1) * share;
        return target == ClipTarget.Rotation ? value / MathF.Sqrt(value.X * value.X + value.Y * value.Y + value.Z * value.Z + value.W * value.W) : value;
    }

    Vector4 At(int step)
    {
        var own = values.AsSpan(step * width, width);
        return width switch { 4 => new(own), 3 => new(new Vector3(own), 0), 2 => new(own[0], own[1], 0, 0), _ => new(own[0], 0, 0, 0) };
    }
}
