namespace Game.UI.Widgets.Motion;

/// <summary>The particles of its node fly on at their own pace while the game is slow or stands.</summary>
public sealed class UnscaledTimeParticle : SceneComponent
{
    Particles? particleSystem;

    protected override void Created() => particleSystem = sceneObject.Get<Particles>();

    protected override void EachFrame()
    {
        if (Clock.realDelta > Clock.delta)
            particleSystem?.Advance(Clock.realDelta - Clock.delta, children: true);
    }
}
