namespace Velmora.UI;

/// <summary>
/// A picture by the path that a table, a reward or a message names: an icon of the atlases, which the last part of the path names and
/// which takes the widget's colour, or else a texture, in the player's language where there is one.
/// </summary>
[Named("picture")]
public sealed class UIResourceTexture : UISprite
{
    Texture? curTexture;

    /// <summary>Empty, and "0" of the tables, draw nothing.</summary>
    [Chief]
    public string textureAssetPath
    {
        get;
        set
        {
            field = XmlUtil.IsValidString(value) ? value : "";
            var icon = field[(field.LastIndexOf('/') + 1)..];
            curTexture = field.Length == 0 || Atlas.Find(icon) != null ? null : ResourceManager.LoadLocalizeTexture(field);
            spriteName = curTexture == null ? icon : "";
            MarkAsChanged();
        }
    } = "";

    [Runtime] public override Texture? mainTexture { get => curTexture ?? base.mainTexture; set { } }

    /// <summary>A texture keeps its shape and its own colours.</summary>
    protected override void OnFill(List<Vector3> vertices, List<Vector2> texture, List<Color> colors)
    {
        if (curTexture is not { } picture)
        {
            base.OnFill(vertices, texture, colors);
            return;
        }

        var place = drawingDimensions;
        var size = new Vector2(place.Z - place.X, place.W - place.Y);
        var shape = new Vector2(picture.width, picture.height);
        var half = shape * Math.Min(size.X / shape.X, size.Y / shape.Y) / 2;
        var middle = new Vector2(place.X + place.Z, place.Y + place.W) / 2;
        foreach (var corner in (ReadOnlySpan<Vector2>)[new(0, 0), new(0, 1), new(1, 1), new(1, 0)])
        {
            vertices.Add(new(middle + half * (corner * 2 - Vector2.One), 0));
            texture.Add(corner);
            colors.Add(Color.white with { a = color.a });
        }
    }
}
