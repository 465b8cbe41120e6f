using System.Numerics;

namespace Engine;

/// <summary>Neighbours of a panel that share texture and material, drawn at once. Cameras draw it among their renderers.</summary>
public sealed class DrawCall
{
    internal DrawCall(RenderPanel panel) => this.panel = panel;

    public RenderPanel panel { get; }

    /// <summary>The camera must see this layer.</summary>
    public int layer => panel.sceneObject.layer;

    /// <summary>3000 for the lowest of all panels, one more for each next one.</summary>
    public int finalRenderQueue { get; internal set; }
    public Material? material { get; internal set; }
    public Shader shader { get; set; } = null!;
    public Texture? mainTexture { get; set; }
    public int widgetCount => throw new NotImplementedException();

    /// <summary>All that are to be drawn, in the order of their queues.</summary>
    public static IReadOnlyList<DrawCall> all => throw new NotImplementedException();

    /// <summary>Draws it with the view that is set.</summary>
    internal void Draw(IGraphics graphics) => throw new NotImplementedException();
}
