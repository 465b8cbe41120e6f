using System.Numerics;

namespace Engine;

/// <summary>Named effects of a picture.</summary>
public enum UIShaderEffectType { None, Grayscale, Overlay, Screen, Additive }

/// <summary>Shows one of the small pictures that the content builder packs into atlases. Names are unique in all of them.</summary>
[Named("sprite", styled = true)]
public class UISprite : PictureWidget, IChecked
{
    Atlas? _atlas, _found;
    string _spriteName = "";
    UIShaderEffectType _shaderEffect;

    /// <summary>Null: whichever atlas has the name. A copy looks for itself, since it may get a picture from elsewhere.</summary>
    [Runtime]
    public Atlas? atlas
    {
        get => _atlas ?? _found;
        set
        {
            (_atlas, _found) = (value, null);
            Look();
        }
    }

    /// <summary>An unknown name draws nothing.</summary>
    [Chief]
    public string spriteName
    {
        get => _spriteName;
        set
        {
            value ??= "";
            if (_spriteName == value && entry != null)
                return;
            _spriteName = value;
            NoteContent();
            Look();
        }
    }

    public AtlasEntry? entry { get; private set; }

    public UIShaderEffectType shaderEffect
    {
        get => _shaderEffect;
        set
        {
            if (_shaderEffect == value)
                return;
            _shaderEffect = value;
            shader = value == UIShaderEffectType.None ? null : Shader.Find($"Unlit/{value}");
        }
    }

    [Runtime] public override Texture? mainTexture { get => entry == null ? null : atlas?.texture; set { } }

    /// <summary>That of the picture, unless one is set.</summary>
    public override Vector4 border
    {
        get => base.border != Vector4.Zero ? base.border : entry?.border ?? default;
        set => base.border = value;
    }

    protected override float density => atlas?.density ?? 1;
    protected override float gap => 1;

    public override void MakePixelPerfect()
    {
        if (entry != null && type != PictureType.Tiled)
            (width, height) = (entry.width, entry.height);
    }

    protected override void OnFill(List<Vector3> vertices, List<Vector2> texture, List<Color> colors)
    {
        if (entry is not { } picture)
            return;

        // The border of the picture in the texture, whatever border the widget keeps.
        var (outer, edge) = (picture.place, picture.border);
        var unit = new Vector2(outer.Z - outer.X, outer.W - outer.Y) / new Vector2(Math.Max(1, picture.width), Math.Max(1, picture.height));
        FillPicture(vertices, texture, colors, outer, new(outer.X + edge.X * unit.X, outer.Y + edge.Y * unit.Y, outer.Z - edge.Z * unit.X, outer.W - edge.W * unit.Y));
    }

    IEnumerable<string> IChecked.Faults() =>
        _spriteName.Length > 0 && entry == null ? [$"there is no sprite '{_spriteName}'{Nearest.Hint(_spriteName, Atlas.names)}"] : [];

    void Look()
    {
        // A copy got the atlas of the picture that the template shows; the next picture may lie in another.
        if (_atlas == null || _spriteName.Length > 0 && !_atlas.Has(_spriteName))
            (_atlas, _found) = (null, _spriteName.Length == 0 ? null : Atlas.Find(_spriteName));
        entry = atlas?.Get(_spriteName);
        MarkAsChanged();
    }
}
