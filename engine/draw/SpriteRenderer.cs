using System.Numerics;

namespace Engine;

/// <summary>A picture that stands in the 3D world.</summary>
public sealed class SpriteRenderer : Renderer
{
    public Sprite? sprite { get; set; }
    public Color color { get; set; } = Color.white;

    /// <summary>Among pictures that lie in one place, higher ones are drawn later.</summary>
    public int order { get; set; }

    public override Bounds bounds => throw new NotImplementedException();

    protected override void Draw(DrawList list) => throw new NotImplementedException();
}

/// <summary>A texture, or a part of it, as a picture with a size in the world.</summary>
/// <param name="area">Left, bottom, width and height in pixels of the texture.</param>
/// <param name="pivot">The point of the picture that stands on the object, as shares from the bottom left.</param>
public sealed record Sprite(Texture texture, Vector4 area, Vector2 pivot, float pixelsPerUnit = 100)
{
    /// <summary>The whole texture, held in its middle.</summary>
    public Sprite(Texture texture) : this(texture, new(0, 0, texture.width, texture.height), new(0.5f))
    {
    }
}
