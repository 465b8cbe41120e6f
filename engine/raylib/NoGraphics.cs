using System.Numerics;

namespace Engine;

/// <summary>Graphics without a window: it keeps sizes, and nothing is drawn.</summary>
public sealed class NoGraphics(int width = 1280, int height = 720) : IGraphics
{
    public bool isDrawing => false;
    public int width { get; private set; } = width;
    public int height { get; private set; } = height;
    public bool fullScreen { get; set; }
    public Vector2 windowPosition { get; set; }
    public Vector2 screenSize => new(1920, 1080);
    public float dpi => 96;

    public void Resize(int width, int height) => (this.width, this.height) = (width, height);
    public void BeginFrame() { }
    public void EndFrame() { }
    public void SaveNextFrame(string file) => Log.Warning($"Without a window there is no picture for {file}");
    public void SetTarget(RenderTarget? target) { }
    public void Clear(Color? color, bool depth = true) { }
    public void SetView(in Matrix4x4 view, in Matrix4x4 projection) { }
    public void Draw(Geometry geometry, in DrawState state) { }
    public void CopyTo(RenderTarget copy) { }
    public byte[] ReadPixels(Texture? source) => new byte[(source?.width ?? width) * (source?.height ?? height) * 4];
    public void Dispose() { }
}
