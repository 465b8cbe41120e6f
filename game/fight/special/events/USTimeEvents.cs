/*
 * Sets TimeEx.sequenceTimeScale at Fire and at each Process, and back to 1 at Ended, Stopped or
 * Undo. SkillSequenceTimeScaleManager is told before the first change and again after the reset.
 */
namespace Game.Fight.Special.Events;

/// <summary>Slows the whole game along a curve.</summary>
public sealed class USTimeScaleEvent2 : TimelineEvent
{
    const float MinTimeScale = 0;

    /// <summary>
    /// True while this event has a scale set; Disabled then ends it, so the game doesn't stay slow.
    /// </summary>
    bool modified;

    [Chief] public KeyCurve scaleCurve = new(new(0, 0), new(1, 1), new(3, 1), new(4, 0));

    /// <summary>Not 0: takes the place of the curve.</summary>
    public float scaleValue;

    public override void Fire()
    {
        SkillSequenceTimeScaleManager.OnTimeScalePreEvent(this);
        Process(0);
    }

    public override void Process(float sinceFire)
    {
        // A curve value below 0 is raised to 0; a fixed scaleValue is used as it is.
        TimeEx.sequenceTimeScale = scaleValue != 0 ? scaleValue : Math.Max(MinTimeScale, scaleCurve.Evaluate(sinceFire));
        modified = true;
    }

    public override void Ended()
    {
        ResetTimeScale();
        SkillSequenceTimeScaleManager.OnEndEvent(this);
    }

    public override void Stopped() => Ended();

    public override void Undo() => Ended();

    public void ResetTimeScale() => (scaleValue, TimeEx.sequenceTimeScale, modified) = (0, 1, false);

    protected override void Disabled()
    {
        if (modified)
            Ended();
    }

    /// <summary>
    /// With modified cleared, a later Disabled leaves the time scale and the manager alone.
    /// </summary>
    protected override void Quitting() => modified = false;

    internal string sequenceName => timeline.sceneObject.name;
}
