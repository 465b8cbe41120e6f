using System.Numerics;

namespace ContentBuilder.Bodies.Rig;

/// <summary>
/// How a boxer stands, in 42 numbers. Fists hang on the chest, so the guard goes along with the trunk; feet stand in the
/// boxer's own space. Angles are degrees, in the order yaw, pitch, roll: + turns to the left, leans forward, tips to the right.
/// </summary>
public sealed class Pose
{
    /// <summary>Where each group of numbers begins.</summary>
    public const int Hips = 0, Chest = 6, Head = 9, LeftFist = 12, RightFist = 21, LeftFoot = 30, RightFoot = 36, Count = 42;

    readonly float[] _numbers = new float[Count];

    public float this[int i]
    {
        get => _numbers[i];
        set => _numbers[i] = value;
    }

    public Vector3 Triple(int first) => new(_numbers[first], _numbers[first + 1], _numbers[first + 2]);

    public Pose Set(int first, params ReadOnlySpan<float> numbers)
    {
        numbers.CopyTo(_numbers.AsSpan(first));
        return this;
    }

    /// <summary>Adds to three numbers from the given one on.</summary>
    public void Add(int first, Vector3 more)
    {
        _numbers[first] += more.X;
        _numbers[first + 1] += more.Y;
        _numbers[first + 2] += more.Z;
    }

    public Pose Copy() => new Pose().Set(0, _numbers);

    public static Pose Mix(Pose from, Pose to, float share)
    {
        var mixed = new Pose();
        for (var i = 0; i < Count; i++)
            mixed[i] = from[i] + (to[i] - from[i]) * share;
        return mixed;
    }

    /// <summary>
    /// The pose in which bodies are modelled: every joint in the middle of what it will do, so that plain skinning looks right
    /// in the guard and at full reach.
    /// </summary>
    public static Pose Build { get; } = new Pose()
        .Set(Hips, 0, 9.55f, 0).Set(Chest, 0, 3, 0)
        .Set(LeftFist, 5.3f, -1.21f, 4.72f, 0.9f, -0.75f, -0.75f).Set(RightFist, -5.3f, -1.21f, 4.72f, -0.9f, -0.75f, -0.75f)
        .Set(LeftFoot, 1.75f, 0, 1.5f, 12, 0, 0).Set(RightFoot, -1.75f, 0, 1.5f, -12, 0, 0);
}
