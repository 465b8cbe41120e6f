using System.Numerics;

namespace ContentBuilder.Bodies.Clips;

/// <summary>The poses of <c>content/boxers/poses.yaml</c>, by name.</summary>
sealed class PoseBook
{
    const string Stance = "S";

    static readonly (string key, int first, int count)[] Groups =
    [
        ("hips", Pose.Hips, 6), ("chest", Pose.Chest, 3), ("head", Pose.Head, 3), ("left", Pose.LeftFist, 9), ("right", Pose.RightFist, 9),
        ("leftFoot", Pose.LeftFoot, 6), ("rightFoot", Pose.RightFoot, 6),
        ("leftArm", Pose.LeftFist + 3, 6), ("rightArm", Pose.RightFist + 3, 6),
    ];

    readonly Dictionary<string, Pose> _poses = [];

    public PoseBook(DataValue file)
    {
        foreach (var (name, value) in file.map)
            _poses[name] = name == Stance ? Change(new(), value) : Change(Find(value["like"] ?? new(Stance, file.file, value.line)), value);
    }

    /// <summary>A key of a clip: a pose by name, with changes beside it.</summary>
    public Pose ReadKey(DataValue key) => key.isText ? Find(key) : Change(Find(key["pose"] ?? throw key.Fault("the key names no pose")), key);

    /// <summary>A copy of a pose.</summary>
    /// <exception cref="ContentException">There is none of that name.</exception>
    Pose Find(DataValue name) =>
        _poses.TryGetValue(name.text, out var pose) ? pose.Copy() : throw name.Fault($"there is no pose '{name.text}'{Nearest.Hint(name.text, _poses.Keys)}");

    /// <summary>
    /// Groups of numbers replace those of the pose. Then `turn` adds angles and `move` units to hips, chest, head, fists or feet;
    /// last, `reach` puts a fist or a foot to a point of the boxer's own space. `spin` turns all of him about his hips.
    /// </summary>
    static Pose Change(Pose pose, DataValue value)
    {
        foreach (var (key, numbers) in value.map)
            Take(pose, key, numbers);
        foreach (var (bone, angles) in value["turn"]?.map ?? [])
            pose.Add(bone switch
            {
                "Hips" => Pose.Hips + 3,
                "Chest" => Pose.Chest,
                "Head" => Pose.Head,
                "Foot_L" => Pose.LeftFoot + 3,
                "Foot_R" => Pose.RightFoot + 3,
                _ => throw angles.Fault($"a pose cannot turn '{bone}'"),
            }, angles.To<Vector3>());
        foreach (var (bone, way) in value["move"]?.map ?? [])
            pose.Add(PlaceOf(bone, way), way.To<Vector3>());
        if (value["spin"]?.To<float>() is { } angle)
            Spin(pose, angle);
        foreach (var (bone, point) in value["reach"]?.map ?? [])
        {
            var place = point.To<Vector3>();
            if (bone.StartsWith("Hand", StringComparison.Ordinal))
                place = PosedSkeleton.InChest(pose, place);
            pose.Set(PlaceOf(bone, point), place.X, place.Y, place.Z);
        }
        return pose;
    }

    static void Spin(Pose pose, float angle)
    {
        var (turn, hips) = (PosedSkeleton.Turn(angle, 0, 0), pose.Triple(Pose.Hips));
        pose[Pose.Hips + 3] += angle;
        pose[Pose.Head] += angle;
        foreach (var foot in new[] { Pose.LeftFoot, Pose.RightFoot })
        {
            var place = hips + Vector3.Transform(pose.Triple(foot) - hips, turn);
            pose.Set(foot, place.X, place.Y, place.Z, pose[foot + 3] + angle);
        }
    }

    static int PlaceOf(string bone, DataValue at) => bone switch
    {
        "Hips" => Pose.Hips,
        "Hand_L" => Pose.LeftFist,
        "Hand_R" => Pose.RightFist,
        "Foot_L" => Pose.LeftFoot,
        "Foot_R" => Pose.RightFoot,
        _ => throw at.Fault($"a pose cannot move '{bone}'"),
    };

    static void Take(Pose pose, string key, DataValue numbers)
    {
        if (key is "pose" or "like" or "ease" or "turn" or "move" or "reach" or "spin")
            return;
        var group = Array.Find(Groups, g => g.key == key);
        if (group.key == null)
            throw numbers.Fault($"a pose has no '{key}'{Nearest.Hint(key, Groups.Select(g => g.key))}");
        if (numbers.list.Count != group.count)
            throw numbers.Fault($"'{key}' needs {group.count} numbers");
        for (var i = 0; i < group.count; i++)
            pose[group.first + i] = numbers.list[i].To<float>();
    }
}
