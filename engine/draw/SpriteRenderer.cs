using System.Numerics;

namespace Engine;

/// <summary>A picture that stands in the 3D world.</summary>
public sealed class SpriteRenderer : Renderer
{
    static readonly Material common = new(Shader.Find("Unlit/Transparent Colored")!, "sprite");

    readonly Geometry geometry = new();
    (Sprite? sprite, Color color) drawn;
    Material? look;

    public SpriteRenderer() => castsShadow = false;

    [Chief] public Sprite? sprite { get; set; }
    public Color color { get; set; } = Color.white;

    /// <summary>Among pictures that lie in one place, higher ones are drawn later.</summary>
    public int order { get; set; }

    public override Bounds bounds
    {
        get
        {
            var (low, high) = sprite?.edges ?? default;
            return Bounds.Between(new(low, 0), new(high, 0)).Moved(transform.worldMatrix);
        }
    }

    protected override void Draw(DrawList list)
    {
        if (sprite == null || color.a <= 0)
            return;
        if (drawn != (sprite, color))
            Fill(sprite);
        look ??= (drawnMaterials.Count > 0 ? drawnMaterials[0] : common).Clone();
        look.mainTexture = sprite.texture;
        look.renderQueue = look.shader.renderQueue + order;
        list.Add(geometry, look, transform.worldMatrix);
    }

    void Fill(Sprite picture)
    {
        drawn = (picture, color);
        var (low, high) = picture.edges;
        var size = new Vector2(picture.texture.width, picture.texture.height);
        var (from, to) = (new Vector2(picture.area.X, picture.area.Y) / size, new Vector2(picture.area.X + picture.area.Z, picture.area.Y + picture.area.W) / size);
        geometry.SetQuads([new(low, 0), new(low.X, high.Y, 0), new(high, 0), new(high.X, low.Y, 0)],
            [from, new(from.X, to.Y), to, new(to.X, from.Y)], [color, color, color, color]);
    }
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

    /// <summary>Lower left and upper right corner around the object.</summary>
    internal (Vector2 low, Vector2 high) edges
    {
        get
        {
            var size = new Vector2(area.Z, area.W) / pixelsPerUnit;
            return (-pivot * size, (Vector2.One - pivot) * size);
        }
    }
}
