using System.Numerics;

namespace Engine;

public enum TargetFormat
{
    /// <summary>Four bytes for each pixel.</summary>
    Color,

    /// <summary>Only depths, which a shader can read from the red channel: for shadows.</summary>
    Depth,
}

/// <summary>A texture into which cameras draw.</summary>
public sealed class RenderTarget : Texture
{
    static readonly ShaderValues painting = new();
    static readonly Geometry paper = new();

    public RenderTarget(int width, int height, int depthBits = 24, TargetFormat format = TargetFormat.Color) : base(width, height)
    {
        this.depthBits = depthBits;
        this.format = format;
    }

    public int depthBits { get; }
    public TargetFormat format { get; }
    public bool isCreated { get; private set; }

    /// <summary>Takes its graphics memory now; the first drawing does it too.</summary>
    public void Create()
    {
        if (isCreated)
            return;
        isCreated = true;
        Backend.graphics.SetTarget(this);
        Backend.graphics.Clear(format == TargetFormat.Color ? Color.clear : null);
        Backend.graphics.SetTarget(null);
    }

    /// <summary>Gives its graphics memory back. It can be created again, empty.</summary>
    public void Release()
    {
        isCreated = false;
        memory?.Free();
        memory = null;
    }

    /// <summary>Draws a picture into it, at a place in pixels from its top left.</summary>
    public void Paint(Texture picture, float left, float top, float width, float height)
    {
        Create();
        var (right, bottom) = (left + width, top + height);
        paper.SetQuads(
            [new(left, bottom, 0), new(left, top, 0), new(right, top, 0), new(right, bottom, 0)],
            [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
            [Color.white, Color.white, Color.white, Color.white]);
        painting.Set("_MainTex", picture);

        Backend.graphics.SetTarget(this);
        Backend.graphics.SetView(Matrix4x4.Identity, Matrix4x4.CreateOrthographicOffCenterLeftHanded(0, this.width, this.height, 0, -1, 1));
        Backend.graphics.Draw(paper, new() { shader = Shader.Find("Engine/Picture")!, values = painting, world = Matrix4x4.Identity });
        Backend.graphics.SetTarget(null);
    }
}
