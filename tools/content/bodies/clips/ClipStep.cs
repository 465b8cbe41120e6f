using System.Globalization;

namespace ContentBuilder.Bodies.Clips;

/// <summary>
/// Samples clips: those of boxers (<c>rig: boxer</c>) from poses, all others from values over time, such as
/// <c>Star.alpha: { 0: 0, 0.3: 1 }</c>.
/// </summary>
public sealed class ClipStep : IBuildStep
{
    const float FrameRate = 30;

    public IReadOnlyList<string> Sources => ["animation/**/*.yaml"];
    public IReadOnlyList<string> Code => ["tools/content/bodies/rig", "engine/motion"];

    public void Build(BuildJob job)
    {
        var file = job.Source.ReadYaml();
        var folder = file["folder"]?.text ?? throw file.Fault("the file names no 'folder' for its clips");
        var poses = new Lazy<PoseBook>(() => new(job.Need("boxers/poses.yaml").ReadYaml()));
        foreach (var (name, value) in file.map.Where(entry => entry.Key != "folder"))
            job.Add<Clip>($"{folder}/{name}", (value["rig"]?.text == "boxer" ? Boxer(name, value, poses.Value) : Plain(name, value)).Write);
    }

    static Clip Boxer(string name, DataValue value, PoseBook poses)
    {
        var wrap = value["wrap"]?.To<WrapMode>() ?? WrapMode.Default;
        var clip = new BoxerClip { Lead = value["lead"]?.To<float>() ?? 0.045f, Loops = wrap == WrapMode.Loop };
        foreach (var (time, key) in value["keys"]?.map ?? throw value.Fault($"'{name}' has no keys"))
            clip.Add(Seconds(time, key), poses.ReadKey(key), key["ease"]?.To<KeyEase>() ?? KeyEase.Smooth);
        return new(name, clip.Length, clip.FrameRate, clip.Tracks(), Events(value)) { wrapMode = wrap };
    }

    static Clip Plain(string name, DataValue value)
    {
        string[] settings = ["length", "wrap", "events"];
        var curves = value.map.Where(entry => !settings.Contains(entry.Key)).ToArray();
        var length = value["length"]?.To<float>() ?? curves.SelectMany(c => c.Value.map.Select(k => Seconds(k.Key, k.Value))).DefaultIfEmpty(0).Max();
        return new(name, length, FrameRate, curves.Select(c => Track(c.Key, c.Value, length)), Events(value)) { wrapMode = value["wrap"]?.To<WrapMode>() ?? WrapMode.Default };
    }

    static ClipTrack Track(string place, DataValue value, float length)
    {
        var keys = value.map.Select(entry => (time: Seconds(entry.Key, entry.Value),
            numbers: Numbers(entry.Value["value"] ?? entry.Value), ease: entry.Value["ease"]?.To<KeyEase>() ?? KeyEase.Smooth)).ToArray();
        if (keys.Length == 0 || keys.Any(k => k.numbers.Length != keys[0].numbers.Length))
            throw value.Fault($"'{place}' needs keys that all have as many numbers");

        var width = keys[0].numbers.Length;
        var curves = Enumerable.Range(0, width).Select(i => new KeyCurve([.. keys.Select(k => new CurveKey(k.time, k.numbers[i], k.ease))])).ToArray();
        var steps = keys.Length == 1 ? 0 : (int)MathF.Ceiling(length * FrameRate);
        var values = Enumerable.Range(0, steps + 1).SelectMany(step => curves.Select(c => c.Evaluate(step / FrameRate))).ToArray();

        var dot = place.LastIndexOf('.');
        var (node, member) = (place[..Math.Max(0, dot)], place[(dot + 1)..]);
        return member switch
        {
            "position" => new(node, ClipTarget.Position, "", width, values),
            "scale" => new(node, ClipTarget.Scale, "", width, values),
            _ when member.StartsWith("blend ", StringComparison.Ordinal) => new(node, ClipTarget.BlendShape, member[6..], width, values),
            _ => new(node, ClipTarget.Member, member, width, values),
        };
    }

    /// <summary>A number, a list of them, a switch or a colour.</summary>
    static float[] Numbers(DataValue value)
    {
        if (value.isList)
            return [.. value.list.Select(v => v.To<float>())];
        if (value.text is "true" or "false")
            return [value.text == "true" ? 1 : 0];
        if (value.text.Length is 6 or 8 && Color.TryParse(value.text, out var color))
            return [color.r, color.g, color.b, color.a];
        return [value.To<float>()];
    }

    /// <summary><c>0.14: Method(argument)</c></summary>
    static IEnumerable<ClipEvent> Events(DataValue clip) => (clip["events"]?.map ?? []).Select(entry =>
    {
        var parts = entry.Value.text.TrimEnd(')').Split('(', 2);
        return new ClipEvent(Seconds(entry.Key, entry.Value), parts[0], parts.ElementAtOrDefault(1) ?? "");
    });

    static float Seconds(string time, DataValue at) =>
        float.TryParse(time, NumberStyles.Float, CultureInfo.InvariantCulture, out var seconds) ? seconds : throw at.Fault($"'{time}' is no time");
}
