namespace Game.Match.Hud.Corner;

/// <summary>A strip at the side of the screen with a picture of its own. Its edge towards the middle leans, the picture does not.</summary>
public sealed class CornerView : UITexture
{
    /// <summary>Looks at what the strip shows, as long as it shows.</summary>
    public Camera lens = null!;

    /// <summary>At the left of the screen.</summary>
    public bool isLeft;

    /// <summary>What it shows stands still: a picture is enough, and takes no time in the frames after it.</summary>
    public bool isStill;

    /// <summary>Shadows are there from the second picture on.</summary>
    const int Whole = 2;

    RenderTextureHelper? _picture;
    int _last;
    Vector3? _eye;

    /// <summary>How far the leaning edge goes beyond the strip at one end, and stays within it at the other.</summary>
    float Slant => height * lean / 2;

    /// <summary>The lens stays there when the window changes its size, which scales all that hangs below the screen.</summary>
    public void Look(Vector3 from, Vector3 to)
    {
        _eye = lens.transform.position = from;
        lens.transform.rotation = Angles.Towards(to - from);
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        if (_eye is { } eye)
            lens.transform.position = eye;
        if (GameLoop.isHeadless || ScreenRoot.all is not [var screen, ..])
            return;

        var (wide, high) = ((int)((width + Slant) / screen.pixelSize), (int)(height / screen.pixelSize));
        if (wide < 1 || high < 1)
            return;

        _picture ??= lens.sceneObject.GetOrAddComponent<RenderTextureHelper>();
        _picture.Resize(wide, high);
        if (mainTexture != _picture.Texture)
            (mainTexture, _last) = (_picture.Texture, lens.pictures + Whole);
        lens.enabled = !isStill || lens.pictures < _last;
    }

    /// <summary>Before it has a picture of its own, the lens would draw over the whole screen.</summary>
    protected override void Enabled()
    {
        base.Enabled();
        lens.OrNull()?.enabled = false;
    }

    protected override void Disabled()
    {
        base.Disabled();
        mainTexture = null;
        _picture.OrNull()?.Release();
    }

    protected override void OnFill(List<Vector3> vertices, List<Vector2> texture, List<Color> colors)
    {
        if (mainTexture == null)
            return;

        var (left, bottom, right, top) = (drawingDimensions.X, drawingDimensions.Y, drawingDimensions.Z, drawingDimensions.W);
        var (from, to) = isLeft ? (left, right + Slant) : (left - Slant, right);
        Add(isLeft ? left : left - Slant, 0);
        Add(isLeft ? left : left + Slant, 1);
        Add(isLeft ? right + Slant : right, 1);
        Add(isLeft ? right - Slant : right, 0);

        void Add(float x, float y)
        {
            vertices.Add(new(x, bottom + ((top - bottom) * y), 0));
            texture.Add(new((x - from) / (to - from), y));
            colors.Add(color);
        }
    }
}
