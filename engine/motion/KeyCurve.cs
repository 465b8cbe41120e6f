using System.Globalization;

namespace Engine;

/// <summary>How a value goes from one key to the next.</summary>
public enum KeyEase { Smooth, Linear, In, Out, Hold }

/// <summary>A moment of a curve, and how the curve gets there.</summary>
public record struct CurveKey(float time, float value, KeyEase ease = KeyEase.Smooth);

/// <summary>
/// A value that changes over time: keys, or an ease with a name. In content files it is a map of keys
/// (<c>{ 0: 0, 0.3: 1 }</c>) or a text (<c>out cubic</c>). Without keys it is 0 everywhere.
/// </summary>
public sealed class KeyCurve
{
    readonly CurveKey[] keys = [];
    readonly Func<float, float>? shape;

    public KeyCurve(params CurveKey[] keys) => this.keys = [.. keys.OrderBy(k => k.time)];

    KeyCurve(Func<float, float> shape) => this.shape = shape;

    public static KeyCurve linear { get; } = new(t => t);

    /// <summary>The time of the last key; 1 for an ease with a name.</summary>
    public float lastTime => shape != null ? 1 : keys.Length > 0 ? keys[^1].time : 0;

    /// <summary>Before the first key and after the last one the value stands still.</summary>
    public float Evaluate(float time)
    {
        if (shape != null)
            return shape(Math.Clamp(time, 0, 1));
        if (keys.Length == 0)
            return 0;

        var next = Array.FindIndex(keys, k => k.time > time);
        if (next <= 0)
            return next < 0 ? keys[^1].value : keys[0].value;

        var (from, to) = (keys[next - 1], keys[next]);
        var share = Ease(to.ease, (time - from.time) / (to.time - from.time));
        return from.value + (to.value - from.value) * share;
    }

    /// <summary>The share of the way that is done at share <paramref name="t"/> of the time.</summary>
    public static float Ease(KeyEase ease, float t) => ease switch
    {
        KeyEase.Linear => t,
        KeyEase.In => t * t * (1.6f - 0.6f * t),
        KeyEase.Out => 1 - (1 - t) * (1 - t),
        KeyEase.Hold => t < 1 ? 0 : 1,
        _ => t * t * (3 - 2 * t),
    };

    /// <summary>
    /// Reads "linear", or "in", "out" or "in out" with "quad" (also meant without it), "cubic", "back", "elastic" or "bounce".
    /// </summary>
    /// <exception cref="FormatException">There is no ease of that name.</exception>
    public static KeyCurve Parse(string text)
    {
        var words = text.ToLower(CultureInfo.InvariantCulture).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words is ["linear"])
            return linear;

        var (comes, goes) = (words.Contains("in"), words.Contains("out"));
        var kind = words.LastOrDefault(w => w is not ("in" or "out")) ?? "quad";
        Func<float, float>? start = kind switch
        {
            "quad" => t => t * t,
            "cubic" => t => t * t * t,
            "back" => t => t * t * (2.70158f * t - 1.70158f),
            "elastic" => t => t is 0 or 1 ? t : -MathF.Pow(2, 10 * t - 10) * MathF.Sin((10 * t - 10.75f) * MathF.Tau / 3),
            "bounce" => t => 1 - Bounce(1 - t),
            _ => null,
        };
        if (start == null || !comes && !goes)
            throw new FormatException($"There is no ease '{text}'");

        return new(!goes ? start
            : !comes ? t => 1 - start(1 - t)
            : t => t < 0.5f ? start(2 * t) / 2 : 1 - start(2 - 2 * t) / 2);
    }

    /// <summary>Reads a map of times and values.</summary>
    internal static KeyCurve Read(DataValue keys) => new([.. keys.map.Select(k => new CurveKey(
        float.TryParse(k.Key, CultureInfo.InvariantCulture, out var time) ? time : throw k.Value.Fault($"'{k.Key}' is no time"), k.Value.To<float>()))]);

    /// <summary>A ball that falls onto 1 and leaps up three times.</summary>
    static float Bounce(float t)
    {
        const float Pull = 7.5625f;
        return t < 1 / 2.75f ? Pull * t * t
            : t < 2 / 2.75f ? Pull * (t -= 1.5f / 2.75f) * t + 0.75f
            : t < 2.5f / 2.75f ? Pull * (t -= 2.25f / 2.75f) * t + 0.9375f
            : Pull * (t -= 2.625f / 2.75f) * t + 0.984375f;
    }
}
