/*
 * Compares a step of the game's loop over a grid of widgets with drawing the same quads directly.
 * The constructor builds the grid and steps once, during which each widget hands its quads to
 * Note, which gathers them into one Sheet for each texture. Bare then draws these sheets through
 * the graphics backend, so it depends on that first step and on the loop being alive.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Bench;

/// <summary>A frame with 2,000 widgets (frames, icons and labels) against a loop that hands the same quads to the graphics processor.</summary>
public sealed class WidgetMeasurement : IMeasurement
{
    /// <summary>
    /// 29 * 23 cells with three widgets each make 2,001. The grid is 1276 by 713, which just fits
    /// the view of 1280 by 720 that Bare sets.
    /// </summary>
    const int Columns = 29, Rows = 23, CellWidth = 44, CellHeight = 31;

    readonly GameLoop _loop;
    readonly List<Sheet> _sheets = [];

    public WidgetMeasurement()
    {
        _loop = new GameLoop(new() { hasWindow = true, contentFolder = ContentBuild.Run(Desktop.Play.FindCheckout()!).Folder });
        var screen = new SceneObject("Screen").Add<ScreenRoot>();
        new SceneObject("Camera", screen.transform).Add<UiCamera>();
        var panel = new SceneObject("Panel", screen.transform).Add<RenderPanel>();
        for (var i = 0; i < Columns * Rows; i++)
        {
            // Integer division centres the grid: columns run from (0 - 14) * 44 = -616 to 616,
            // rows from (0 - 11) * 31 = -341 to 341.
            var cell = new Vector3((i % Columns - Columns / 2) * CellWidth, (i / Columns - Rows / 2) * CellHeight, 0);
            var ground = Add<UISprite>(panel.transform, cell, CellWidth - 2, CellHeight - 2);
            (ground.spriteName, ground.type) = ("plain", PictureType.Sliced);
            Add<UISprite>(panel.transform, cell + new Vector3(-10, 2, 0), 16, 16).spriteName = "gold";
            var label = Add<UILabel>(panel.transform, cell + new Vector3(9, 2, 0), 20, 16);
            (label.text, label.fontSize) = ($"{i % 100}", 12);
        }
        // The widgets fill in this step and so call Note; without it the sheets would stay empty.
        _loop.Step(0.03f);
        // From here on the quads are fixed. A callback left in place would add to the sheets
        // whenever a widget fills again, and its copying would count against Game.
        foreach (var widget in panel.transform)
            widget.sceneObject.Get<Widget>()!.onPostFill = null;
    }

    public string Name => "2000 widgets";

    public double Limit => 1.3;

    public void Game() => _loop.Step(0.03f);

    public void Bare()
    {
        var graphics = Backend.graphics;
        graphics.BeginFrame();
        graphics.Clear(Color.black);
        graphics.SetView(Matrix4x4.Identity, Matrix4x4.CreateOrthographicLeftHanded(1280, 720, -1, 1));
        foreach (var sheet in _sheets)
        {
            // The spans look straight into the lists without a copy, so nothing may be added to a
            // sheet during this call. The quads are handed over anew in each run.
            sheet.geometry.SetQuads(CollectionsMarshal.AsSpan(sheet.points), CollectionsMarshal.AsSpan(sheet.texturePoints), CollectionsMarshal.AsSpan(sheet.colors));
            graphics.Draw(sheet.geometry, new() { shader = sheet.shader, values = sheet.values, world = Matrix4x4.Identity });
        }
        graphics.EndFrame();
    }

    public void Dispose() => _loop.Dispose();

    T Add<T>(Transform parent, Vector3 place, int width, int height) where T : Widget
    {
        var widget = new SceneObject("Widget", parent).Add<T>();
        widget.transform.localPosition = place;
        (widget.width, widget.height) = (width, height);
        widget.onPostFill = Note;
        return widget;
    }

    /// <summary>Copies what a widget draws.</summary>
    void Note(Widget widget, List<Vector3> points, List<Vector2> texturePoints, List<Color> colors)
    {
        // The texture alone decides the sheet; the shader is that of the first widget that brought
        // this texture.
        var sheet = _sheets.Find(s => s.texture == widget.mainTexture);
        if (sheet == null)
            _sheets.Add(sheet = new(widget.mainTexture!, widget.shader!));
        // Each widget is a direct child of the panel, so its local position is enough to place its
        // points, and Bare can draw with an identity matrix.
        sheet.points.AddRange(points.Select(p => p + widget.transform.localPosition));
        sheet.texturePoints.AddRange(texturePoints);
        sheet.colors.AddRange(colors);
    }

    /// <summary>All quads of one texture.</summary>
    sealed class Sheet
    {
        public readonly Texture texture;
        public readonly Shader shader;
        public readonly ShaderValues values = new();
        public readonly Geometry geometry = new();
        public readonly List<Vector3> points = [];
        public readonly List<Vector2> texturePoints = [];
        public readonly List<Color> colors = [];

        public Sheet(Texture texture, Shader shader)
        {
            (this.texture, this.shader) = (texture, shader);
            values.Set("_MainTex", texture);
        }
    }
}
