using System.Numerics;

namespace Engine;

/// <summary>Makes tweens, which play at once, and finds those that play.</summary>
public static class Tweens
{
    public static Tween Float(float from, float to, float seconds, Action<float> set) =>
        Play(null, seconds, share => set(from + (to - from) * share));

    /// <summary>Calls later, and within this call without a delay.</summary>
    public static Tween Call(float delay, Action done)
    {
        var tween = new Tween(null, 0, static _ => { }) { delay = delay, onComplete = done };
        tween.Play();
        return tween;
    }

    /// <summary>To a local place.</summary>
    public static Tween Move(Transform t, Vector3 to, float seconds) =>
        FromPresent(t, () => t.localPosition, to, seconds, static (t, v) => t.localPosition = v);

    public static Tween Scale(Transform t, Vector3 to, float seconds) =>
        FromPresent(t, () => t.localScale, to, seconds, static (t, v) => t.localScale = v);

    /// <summary>To local angles; more than a half turn goes the long way.</summary>
    public static Tween Turn(Transform t, Vector3 to, float seconds) =>
        FromPresent(t, () => t.localAngles, to, seconds, static (t, v) => t.localAngles = v);

    /// <summary>Changes the alpha of a <see cref="Widget"/> or a <see cref="RenderPanel"/>.</summary>
    public static Tween Fade(LayoutRect widgetOrPanel, float to, float seconds)
    {
        var from = to;
        return Play(widgetOrPanel, seconds, share => widgetOrPanel.alpha = from + (to - from) * share, () => from = widgetOrPanel.alpha);
    }

    public static Tween Tint(Widget w, Color to, float seconds)
    {
        var from = to;
        return Play(w, seconds, share => w.color = from * (1 - share) + to * share, () => from = w.color);
    }

    /// <summary>Grows by that much and swings back to the present size; hit again on the way, to the one that it had before.</summary>
    public static Tween Punch(Transform t, Vector3 by, float seconds)
    {
        const string Id = "punch";
        foreach (var last in Playing(t))
            if (last.id == Id)
                last.Complete();

        var scale = t.localScale;
        var tween = Play(t, seconds, share => t.localScale = scale + by * (MathF.Sin(share * 5 * MathF.PI) * (1 - share) * (1 - share)), () => scale = t.localScale);
        tween.id = Id;
        return tween;
    }

    /// <summary>Those that move an object or anything on it.</summary>
    public static IReadOnlyList<Tween> Playing(object target)
    {
        var owner = OwnerOf(target);
        return [.. All.Where(t => t.isPlaying && ReferenceEquals(OwnerOf(t.target), owner))];
    }

    public static IReadOnlyList<Tween> PlayingById(string id) => [.. All.Where(t => t.isPlaying && t.id == id)];

    /// <summary>Starts all tween components of the shown tree anew, with their delays. Answers how many there are.</summary>
    public static int RestartAll(SceneObject below) => Restart(below.AllBelow<TweenComponent>());

    public static int RestartById(string id) => Restart(SceneObject.FindAll<TweenComponent>().FindAll(t => t.id == id));

    public static void CompleteAll(object target)
    {
        foreach (var tween in Playing(target))
            tween.Complete();
    }

    public static void KillAll(object target)
    {
        foreach (var tween in Playing(target))
            tween.Kill();
    }

    static List<Tween> All => GameLoop.Part<TweenRunner>().playing;

    static object? OwnerOf(object? target) => target is SceneComponent component ? component.sceneObject : target;

    static int Restart(List<TweenComponent> tweens)
    {
        foreach (var component in tweens)
        {
            component.ResetToBeginning();
            component.Play();
        }
        return tweens.Count;
    }

    static Tween FromPresent(Transform t, Func<Vector3> present, Vector3 to, float seconds, Action<Transform, Vector3> set)
    {
        var from = to;
        return Play(t, seconds, share => set(t, from + (to - from) * share), () => from = present());
    }

    static Tween Play(object? target, float seconds, Action<float> set, Action? begin = null)
    {
        var tween = new Tween(target, seconds, set, begin);
        tween.Play();
        return tween;
    }
}
