namespace Velmora.UI;

/// <summary>A picture that leans.</summary>
public sealed class UITextureItalic : UITexture
{
    /// <summary>Degrees against the ground; 90 and 0 stand upright.</summary>
    public int angle = 80;

    protected override void OnFill(List<Vector3> vertices, List<Vector2> texture, List<Color> colors)
    {
        base.OnFill(vertices, texture, colors);
        if (angle <= 0 || vertices.Count < 4)
            return;
        var shift = (vertices[1].Y - vertices[0].Y) * 0.5f / MathF.Tan(angle * MathF.PI / 180);
        for (var corner = 0; corner < 4; corner++)
            vertices[corner] += new Vector3(corner is 0 or 3 ? -shift : shift, 0, 0);
    }
}

/// <summary>Gives many widgets one colour, which an animation may change. White leaves them their own.</summary>
public sealed class UIColorUpdater : SceneComponent
{
    public Color _color = Color.white;
    public List<Widget> _textures = [], _sprites = [], _labels = [];

    protected override void EachFrame()
    {
        if (_color == Color.white)
            return;
        foreach (var widget in _textures.Concat(_sprites).Concat(_labels))
            widget.OrNull()?.color = _color;
    }
}
