namespace Engine;

public enum LightKind { Directional, Point }

/// <summary>
/// Lights the scene: one directional light, which casts the only shadow, and four point lights count.
/// </summary>
[Named("light")]
public sealed class Light : SceneComponent
{
    public LightKind kind { get; set; }
    [Chief] public Color color { get; set; } = Color.white;
    public float intensity { get; set; } = 1;

    /// <summary>How far a point light reaches.</summary>
    public float range { get; set; } = 50;

    protected override void Enabled() => Sight.Now.lights.Add(this);
    protected override void Disabled() => Sight.Now.lights.Remove(this);
}
