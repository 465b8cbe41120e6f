using System.Numerics;

namespace ContentBuilder.Bodies.Rig;

/// <summary>A joint and what hangs on it.</summary>
/// <param name="Parent">Number of the bone that carries it; −1 for the root.</param>
/// <param name="Place">In the T-pose, in which no bone is turned.</param>
public sealed record Bone(string Name, int Parent, Vector3 Place);

/// <summary>
/// The 33 bones of a boxer. Ten units are a metre; he looks along +z, +x is his left, y is up. Unlike the engine's world this
/// one is right-handed: <see cref="Handedness"/> turns what is built into it.
/// </summary>
/// <remarks>
/// The "Half" bones sit in a joint and turn half way between its two bones. They carry deltoid, elbow, buttock and knee and keep
/// the joints from collapsing.
/// </remarks>
public sealed class Skeleton
{
    public const float UpperArm = 3.05f, Forearm = 2.7f;

    /// <summary>From the wrist to the knuckles of the glove.</summary>
    public const float Hand = 1.35f;

    public static readonly Skeleton Middle = new(BodyType.Middle);

    readonly List<Bone> _bones = [];
    readonly Dictionary<string, int> _numbers = [];

    public Skeleton(BodyType type)
    {
        Type = type;
        var hip = 9.45f * type.Leg;
        var up = hip - 9.45f;       // longer legs lift all that stands on them

        Add("Root", null, 0, 0, 0);
        Add("Hips", "Root", 0, hip + 0.25f, 0);
        Add("Spine1", "Hips", 0, 10.5f + up, -0.05f);
        Add("Spine2", "Spine1", 0, 11.5f + up, -0.05f);
        Add("Chest", "Spine2", 0, 12.5f + up, -0.1f);
        Add("Neck", "Chest", 0, 14.45f + up, -0.3f);
        Add("Head", "Neck", 0, 15.5f + up, -0.15f);
        foreach (var (end, side) in new[] { ("_L", 1f), ("_R", -1f) })
        {
            var shoulder = 2.1f * type.Shoulder;
            var elbow = shoulder + UpperArm;
            Add("Clav" + end, "Chest", 0.3f * side, 14.15f + up, 0.25f);
            Add("ShHalf" + end, "Clav" + end, shoulder * side, 13.95f + up, -0.1f);
            Add("Arm" + end, "Clav" + end, shoulder * side, 13.95f + up, -0.1f);
            Add("ElHalf" + end, "Arm" + end, elbow * side, 13.95f + up, -0.1f);
            Add("Fore" + end, "Arm" + end, elbow * side, 13.95f + up, -0.1f);
            Add("ForeTw" + end, "Fore" + end, (elbow + 1.25f) * side, 13.95f + up, -0.1f);
            Add("Hand" + end, "Fore" + end, (elbow + Forearm) * side, 13.95f + up, -0.1f);

            Add("HipHalf" + end, "Hips", side, hip - 0.1f, 0);
            Add("Thigh" + end, "Hips", side, hip - 0.1f, 0);
            Add("KneeHalf" + end, "Thigh" + end, side, 5 * type.Leg, 0.05f);
            Add("Shin" + end, "Thigh" + end, side, 5 * type.Leg, 0.05f);
            Add("Foot" + end, "Shin" + end, side, 0.85f, -0.1f);
            Add("Toe" + end, "Foot" + end, side, 0.3f, 1.2f);
        }
    }

    public BodyType Type { get; }
    public IReadOnlyList<Bone> Bones => _bones;

    public int this[string bone] => _numbers[bone];

    void Add(string name, string? parent, float x, float y, float z)
    {
        _numbers.Add(name, _bones.Count);
        _bones.Add(new(name, parent == null ? -1 : _numbers[parent], new(x, y, z)));
    }
}
