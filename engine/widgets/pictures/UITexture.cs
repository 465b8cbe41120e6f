using System.Numerics;

namespace Engine;

/// <summary>Shows a whole texture, or a part of one.</summary>
[Named("texture")]
public class UITexture : PictureWidget
{
    Vector4 _uvRect = new(0, 0, 1, 1);
    bool _fixedAspect;

    /// <summary>A missing one draws nothing.</summary>
    [Chief] public override Texture? mainTexture { get => base.mainTexture; set => base.mainTexture = value; }

    /// <summary>The part that is shown: left, bottom, width and height from 0 to 1.</summary>
    public Vector4 uvRect { get => _uvRect; set => Change(ref _uvRect, value); }

    /// <summary>Keeps the picture's shape and leaves the rest of the rectangle free.</summary>
    public bool fixedAspect { get => _fixedAspect; set => Change(ref _fixedAspect, value); }

    public override Vector4 drawingDimensions
    {
        get
        {
            var place = base.drawingDimensions;
            if (!_fixedAspect || mainTexture is not { } picture)
                return place;

            var (size, shape) = (new Vector2(place.Z - place.X, place.W - place.Y), new Vector2(picture.width * _uvRect.Z, picture.height * _uvRect.W));
            var free = (size - shape * Math.Min(size.X / shape.X, size.Y / shape.Y)) / 2;
            return place + new Vector4(free, -free.X, -free.Y);
        }
    }

    public override void MakePixelPerfect()
    {
        if (mainTexture is { } picture && type != PictureType.Tiled)
            (width, height) = (picture.width, picture.height);
    }

    protected override void OnFill(List<Vector3> vertices, List<Vector2> texture, List<Color> colors)
    {
        if (mainTexture is not { } picture)
            return;
        var outer = new Vector4(_uvRect.X, _uvRect.Y, _uvRect.X + _uvRect.Z, _uvRect.Y + _uvRect.W);
        var (x, y) = (1f / picture.width, 1f / picture.height);
        FillPicture(vertices, texture, colors, outer, outer + new Vector4(border.X * x, border.Y * y, -border.Z * x, -border.W * y));
    }
}
