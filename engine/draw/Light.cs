using System.Numerics;

namespace Engine;

public enum LightKind { Directional, Point }

/// <summary>
/// Lights the scene. One directional light counts, which casts the only shadow, and four point lights.
/// </summary>
[Named("light")]
public sealed class Light : SceneComponent
{
    public LightKind kind { get; set; }
    [Chief] public Color color { get; set; } = Color.white;
    public float intensity { get; set; } = 1;

    /// <summary>How far a point light reaches.</summary>
    public float range { get; set; } = 50;

    /// <summary>
    /// A directional light stands above and beside the camera, so that no face is ever dark; otherwise it shines along its
    /// object's z axis.
    /// </summary>
    public bool followsCamera { get; set; } = true;

    /// <summary>A directional light throws shadows.</summary>
    public bool castsShadow { get; set; } = true;

    /// <summary>Towards the light.</summary>
    internal Vector3 DirectionFor(Camera camera) =>
        followsCamera ? Vector3.Normalize(camera.Beside(0.42f, -0.34f, 0.86f)) : -transform.forward;

    protected override void Enabled() => Sight.Now.lights.Add(this);
    protected override void Disabled() => Sight.Now.lights.Remove(this);
}

/// <summary>The air of a scene: light that comes from everywhere, edge lights behind whoever is looked at, and fog.</summary>
public sealed class Atmosphere : SceneComponent
{
    public Color ambient { get; set; } = Color.Hex("535F5C");
    public Color leftEdge { get; set; } = Color.Hex("84BAFF");
    public Color rightEdge { get; set; } = Color.Hex("FFC07B");
    public Color fog { get; set; } = Color.Hex("1A2B26");

    /// <summary>The share of the view that ten units of fog take away.</summary>
    public float fogDensity { get; set; } = 0.03f;
    public float fogStart { get; set; } = 40;

    protected override void Enabled() => Sight.Now.atmospheres.Add(this);
    protected override void Disabled() => Sight.Now.atmospheres.Remove(this);

    internal void Send()
    {
        Shader.SetGlobal("_Ambient", ambient);
        Shader.SetGlobal("_LeftColor", leftEdge);
        Shader.SetGlobal("_RightColor", rightEdge);
        Shader.SetGlobal("_Fog", new Vector4(fog.r, fog.g, fog.b, -MathF.Log(1 - fogDensity) / 10));
        Shader.SetGlobal("_FogStart", fogStart);
    }
}
