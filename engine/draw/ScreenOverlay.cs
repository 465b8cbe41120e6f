using System.Numerics;

namespace Engine;

/// <summary>
/// Draws over everything else, for one frame: fades, and boxes for developers. It works inside <c>DrawOverlay</c>. Rectangles are
/// left, top, width and height in pixels from the top left.
/// </summary>
public static class ScreenOverlay
{
    /// <summary>Holds for what is drawn next; lower ones lie on top. 0 again in each frame.</summary>
    public static int depth
    {
        get => Now.depth;
        set => Now.depth = value;
    }

    static OverlayPart Now => GameLoop.Part<OverlayPart>();

    /// <summary>Covers the whole window with a colour.</summary>
    public static void Fill(Color color) => Fill(new(0, 0, Backend.graphics.width, Backend.graphics.height), color);

    public static void Fill(Vector4 area, Color color)
    {
        if (color.a > 0)
            Now.Add(new(area, color, null));
    }

    /// <summary>A text from the upper left corner on.</summary>
    public static void Label(Vector4 area, string text) => Now.Add(new(area, Color.white, text));

    /// <summary>A dark ground with a title.</summary>
    public static void Box(Vector4 area, string text)
    {
        Fill(area, new(0, 0, 0, 0.6f));
        Label(area + new Vector4(6, 4, -12, -8), text);
    }

    /// <summary>True in the frame in which it is let go.</summary>
    public static bool Button(Vector4 area, string text)
    {
        var isHeld = false;
        var isPressed = false;
        foreach (var touch in Touches.all)
        {
            var (x, y) = (touch.position.X - area.X, Backend.graphics.height - touch.position.Y - area.Y);
            if (x < 0 || y < 0 || x > area.Z || y > area.W)
                continue;
            isHeld |= touch.phase != FingerPhase.Ended;
            isPressed |= touch.phase == FingerPhase.Ended;
        }
        Fill(area, isHeld ? new(0.45f, 0.5f, 0.48f, 0.95f) : new(0.2f, 0.27f, 0.25f, 0.95f));
        Label(area + new Vector4(8, area.W / 2 - 10, -16, 0), text);
        return isPressed;
    }
}

/// <summary>One rectangle or text of an overlay.</summary>
readonly record struct OverlayPiece(Vector4 area, Color color, string? text);

sealed class OverlayPart : FramePart
{
    static readonly Shader picture = Shader.Find("Engine/Picture")!, letters = Shader.Find("Unlit/Transparent Colored")!;

    readonly List<(int depth, OverlayPiece piece)> pieces = [];
    readonly ShaderValues values = new();
    readonly List<Vector3> points = [];
    readonly List<Vector2> texturePoints = [];
    readonly List<Color> colors = [];
    readonly Dictionary<string, Geometry> texts = [];
    OverlayText? writer;

    public int depth;

    public override FrameStep step => FrameStep.Overlay;

    public void Add(OverlayPiece piece) => pieces.Add((depth, piece));

    public override void Run()
    {
        if (Backend.graphics.isDrawing && pieces.Count > 0)
        {
            Backend.graphics.SetTarget(null);
            Backend.graphics.Clear(null);
            foreach (var (_, piece) in pieces.OrderByDescending(p => p.depth))
                Draw(piece);
        }
        pieces.Clear();
        depth = 0;
    }

    void Draw(OverlayPiece piece)
    {
        // One unit is a pixel, from the top left down.
        var (width, height) = (Backend.graphics.width, Backend.graphics.height);
        var (x, y, across, down) = (piece.area.X, height - piece.area.Y, piece.area.Z, piece.area.W);
        if (piece.text == null)
        {
            values.Set("_MainTex", Texture.white);
            values.Set("_Color", piece.color);
            ScreenQuad.Draw(picture, values, Matrix4x4.CreateScale(across / width, down / height, 1)
                * Matrix4x4.CreateTranslation((2 * x + across) / width - 1, (2 * y - down) / height - 1, 0));
            return;
        }

        writer ??= new SceneObject("Overlay") { active = false }.Add<OverlayText>();
        writer.text = piece.text;
        (writer.width, writer.height) = ((int)across, (int)Math.Max(down, 20));
        points.Clear();
        texturePoints.Clear();
        colors.Clear();
        writer.Write(points, texturePoints, colors);
        if (points.Count == 0)
            return;
        if (!texts.TryGetValue(piece.text, out var geometry))
            texts.Add(piece.text, geometry = new());
        geometry.SetQuads([.. points], [.. texturePoints], [.. colors]);
        values.Set("_MainTex", writer.mainTexture);
        values.Set("_Color", Color.white);
        Backend.graphics.SetView(Matrix4x4.Identity, Matrix4x4.CreateOrthographicOffCenterLeftHanded(0, width, 0, height, -1, 1));
        Backend.graphics.Draw(geometry, new() { shader = letters, values = values, world = Matrix4x4.CreateTranslation(x, y, 0) });
    }
}

/// <summary>Lends the overlay its letters. It belongs to no panel, so nobody else draws it.</summary>
sealed class OverlayText : TextWidget
{
    public OverlayText() => (pivot, fontSize, supportEncoding, alignment) = (Pivot.TopLeft, 15, false, Alignment.Left);

    public void Write(List<Vector3> points, List<Vector2> texturePoints, List<Color> colors) => OnFill(points, texturePoints, colors);
}
