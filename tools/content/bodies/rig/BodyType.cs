namespace ContentBuilder.Bodies.Rig;

/// <summary>A build, in shares of the athlete's. Fat and bust count from 0 (none) to 1.</summary>
public sealed record BodyType(string Name, float Muscle = 1, float Fat = 0, float Shoulder = 1, float Waist = 1, float Neck = 1, float Leg = 1, float Head = 1)
{
    public float Hip { get; init; } = 1;
    public float Bust { get; init; }

    /// <summary>Elbows, wrists and knees.</summary>
    public float Joint { get; init; } = 1;

    /// <summary>The athlete, for whom all places and poses are given.</summary>
    public static readonly BodyType Middle = new("Middle");
    public static readonly BodyType Light = new("Light", Muscle: 0.86f, Shoulder: 0.93f, Waist: 0.90f, Neck: 0.90f, Leg: 1.02f, Head: 0.97f);
    public static readonly BodyType Heavy = new("Heavy", 1.12f, 0.75f, 1.10f, 1.16f, 1.15f, 0.97f, 1.03f);

    public static readonly BodyType Woman = new("Woman", 0.6f, Shoulder: 0.81f, Waist: 0.78f, Neck: 0.64f, Leg: 0.98f, Head: 0.94f) { Hip = 1.22f, Bust = 0.9f, Joint = 0.8f };

    public static IReadOnlyList<BodyType> All { get; } = [Light, Middle, Heavy, Woman];
}
