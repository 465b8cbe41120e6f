namespace Engine;

public enum TargetFormat
{
    /// <summary>Four bytes for each pixel.</summary>
    Color,

    /// <summary>Only depths, which a shader can read from the red channel: for shadows.</summary>
    Depth,
}

/// <summary>A texture into which cameras draw.</summary>
public sealed partial class RenderTarget : Texture
{
    public RenderTarget(int width, int height, int depthBits = 24, TargetFormat format = TargetFormat.Color) : base(width, height)
    {
        this.depthBits = depthBits;
        this.format = format;
    }

    public int depthBits { get; }
    public TargetFormat format { get; }
    public bool isCreated { get; private set; }

    /// <summary>Takes its graphics memory now; the first drawing does it too.</summary>
    public void Create() => throw new NotImplementedException();

    /// <summary>Gives its graphics memory back. It can be created again, empty.</summary>
    public void Release() => throw new NotImplementedException();

    /// <summary>Draws a picture into it, at a place in pixels from its top left.</summary>
    public void Paint(Texture picture, float left, float top, float width, float height) => throw new NotImplementedException();
}
