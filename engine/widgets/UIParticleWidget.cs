namespace Engine;

/// <summary>Lets the particles of its node fly over the panel in which it stands, and below the panels above that. Their sizes are units of the screen.</summary>
[Named("onscreen")]
public sealed class UIParticleWidget : SceneComponent
{
    Material? _look;
    RenderPanel? _panel;

    protected override void Enabled()
    {
        if (sceneObject.Get<Particles>() is not { } particles || sceneObject.GetAbove<RenderPanel>() is not { } panel)
            return;
        _panel = panel;
        sceneObject.layer = panel.layer;
        particles.inWorld = false;
        if (particles.sharedMaterials.Length == 0)
            particles.sharedMaterials = [EffectLook.Of(particles.texture, particles.additive)];
        _look = particles.material;
    }

    protected override void LateFrame()
    {
        // Within one queue the nearer thing is drawn later.
        if (_panel is { isGone: false, batches.calls: [.., var last] })
            _look?.renderQueue = last.finalRenderQueue;
    }
}
