using Engine;
using Velmora.UI;

namespace Desktop;

/// <summary>Lets the counter beside it run, again and again.</summary>
public sealed class SampleCount : SceneComponent
{
    public int to = 100;

    /// <summary>The end of the bar; 0 for none.</summary>
    public int most;

    protected override void Enabled() => CallEvery(nameof(Count), 0, 3);

    protected override void Disabled() => CancelCalls();

    void Count()
    {
        var counter = sceneObject.Get<UIScoringNaturalNumber>()!;
        counter.Init(0, 0, most > 0 ? most : long.MaxValue);
        counter.Play(to, 1);
    }
}

/// <summary>Lets the button beside it cool down, again and again.</summary>
public sealed class SampleCoolDown : SceneComponent
{
    protected override void Enabled() => CallEvery(nameof(Begin), 0, 8);

    protected override void Disabled() => CancelCalls();

    void Begin() => sceneObject.Get<UICoolDown>()!.SetCooldown(6);
}
