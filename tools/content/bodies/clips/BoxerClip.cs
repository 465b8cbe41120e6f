using System.Numerics;

namespace ContentBuilder.Bodies.Clips;

/// <summary>A movement of a boxer: poses at moments. Its result is one turn for each bone and the place of the hips.</summary>
sealed class BoxerClip
{
    const float WantedRate = 60;

    /// <summary>What moves with what: the hips and the feet lead the chest, the chest leads the fists.</summary>
    static readonly (int first, int count, float lead)[] Groups = [(Pose.Hips, 6, 1), (Pose.Chest, 3, 0.5f), (Pose.LeftFoot, 12, 1)];

    readonly List<(float time, Pose pose, KeyEase ease)> _keys = [];

    /// <summary>Seconds by which the hips are ahead: a blow comes from the floor. Below 0 the head goes first, as when struck.</summary>
    public float Lead { get; init; } = 0.045f;
    public bool Loops { get; init; }
    public float Length => _keys[^1].time;

    public void Add(float time, Pose pose, KeyEase ease) => _keys.Add((time, pose, ease));

    public Pose At(float time)
    {
        var pose = Sample(time);
        foreach (var (first, count, lead) in Groups)
        {
            var early = Sample(time + Lead * lead);
            for (var i = first; i < first + count; i++)
                pose[i] = early[i];
        }
        return pose;
    }

    Pose Sample(float time)
    {
        time = Loops ? (time % Length + Length) % Length : Math.Clamp(time, 0, Length);
        var next = Math.Max(1, _keys.FindIndex(k => k.time >= time));
        var (from, to) = (_keys[next - 1], _keys[next]);
        return Pose.Mix(from.pose, to.pose, KeyCurve.Ease(to.ease, Math.Clamp((time - from.time) / MathF.Max(1e-5f, to.time - from.time), 0, 1)));
    }

    int Steps => Math.Max(1, (int)MathF.Round(Length * WantedRate));

    /// <summary>Such that the last step falls on the end exactly.</summary>
    public float FrameRate => Steps / Length;

    public IEnumerable<ClipTrack> Tracks()
    {
        var bodies = Enumerable.Range(0, Steps + 1).Select(i => new PosedSkeleton(Skeleton.Middle, At(i / FrameRate))).ToArray();
        var bones = Skeleton.Middle.Bones;
        var hips = Skeleton.Middle["Hips"];
        yield return new(bones[hips].Name, ClipTarget.Position, "", 3, [.. bodies.SelectMany(b =>
        {
            var place = Handedness.ToEngine(b.Places[hips]);
            return new[] { place.X, place.Y, place.Z };
        })]);

        for (var bone = 1; bone < bones.Count; bone++)
        {
            var values = new float[bodies.Length * 4];
            var last = Quaternion.Identity;
            for (var i = 0; i < bodies.Length; i++)
            {
                var turn = Handedness.ToEngine(Quaternion.Conjugate(bodies[i].Turns[bones[bone].Parent]) * bodies[i].Turns[bone]);
                // Of the two quaternions that mean one turn, the one next to the step before.
                last = Quaternion.Dot(turn, last) < 0 ? -turn : turn;
                values[i * 4] = last.X;
                values[i * 4 + 1] = last.Y;
                values[i * 4 + 2] = last.Z;
                values[i * 4 + 3] = last.W;
            }
            yield return new(bones[bone].Name, ClipTarget.Rotation, "", 4, values);
        }
    }
}
