using System.Numerics;

namespace Engine.Tests;

/// <summary>A screen without a window, on which a test puts widgets and moves the mouse. Places are units from its middle.</summary>
public sealed class TestScreen : IDisposable
{
    readonly TestLoop _loop;

    public TestScreen(int width = 1280, int height = 720)
    {
        _loop = new(new() { width = width, height = height });
        root = new SceneObject("Screen").Add<ScreenRoot>();
        new SceneObject("Camera", root.transform).Add<UiCamera>();
        panel = Panel("Panel", 0);
    }

    public ScreenRoot root { get; }
    public RenderPanel panel { get; }

    static ScriptedInput Hand => (ScriptedInput)Backend.input;

    public RenderPanel Panel(string name, int depth, Transform? parent = null)
    {
        var made = new SceneObject(name, parent ?? root.transform).Add<RenderPanel>();
        made.depth = depth;
        return made;
    }

    public T Add<T>(float x = 0, float y = 0, int width = 100, int height = 100, Transform? parent = null, string name = "Widget") where T : Widget
    {
        var widget = new SceneObject(name, parent ?? panel.transform).Add<T>();
        widget.transform.localPosition = new(x, y, 0);
        (widget.width, widget.height) = (width, height);
        if (widget is UITexture picture)
            picture.mainTexture = Texture.white;
        return widget;
    }

    /// <summary>A widget that can be touched, with a component that hears it.</summary>
    public T Touchable<T>(float x = 0, float y = 0, int width = 100, int height = 100, Transform? parent = null, string name = "Touchable") where T : SceneComponent
    {
        var widget = Add<UITexture>(x, y, width, height, parent, name);
        widget.sceneObject.Add<TouchArea>();
        return widget.sceneObject.Add<T>();
    }

    public void Step(float seconds = 0.02f, int frames = 1) => _loop.Step(seconds, frames);

    public void MoveTo(float x, float y)
    {
        Hand.MoveTo(Pixel(x, y));
        Step();
    }

    public void Press(float x, float y)
    {
        MoveTo(x, y);
        Hand.Press(Key.MouseLeft);
        Step();
    }

    public void Release()
    {
        Hand.Release(Key.MouseLeft);
        Step();
    }

    public void Click(float x, float y)
    {
        Press(x, y);
        Release();
    }

    /// <summary>Presses and releases a key, in two frames.</summary>
    public void Type(Key key)
    {
        Hand.Press(key);
        Step();
        Hand.Release(key);
        Step();
    }

    public void Type(string text)
    {
        Hand.Type(text);
        Step();
    }

    public Vector2 Pixel(float x, float y) => new Vector2(x, y) / root.pixelSize + new Vector2(Backend.graphics.width, Backend.graphics.height) / 2;

    /// <summary>Left, bottom, right and top pixel that a rectangle covers.</summary>
    public Vector4 PixelsOf(LayoutRect rect)
    {
        var corners = rect.worldCorners;
        var (low, high) = (UiCamera.main!.camera.WorldToScreen(corners[0]), UiCamera.main.camera.WorldToScreen(corners[2]));
        return new(MathF.Round(low.X), MathF.Round(low.Y), MathF.Round(high.X), MathF.Round(high.Y));
    }

    public void Dispose() => _loop.Dispose();
}

/// <summary>Writes down the touches that it hears.</summary>
public sealed class TouchDiary : SceneComponent
{
    public readonly List<string> pages = [];

    public string Take()
    {
        var text = string.Join(' ', pages);
        pages.Clear();
        return text;
    }

    void OnPress(bool isPressed) => pages.Add(isPressed ? "press" : "release");
    void OnClick() => pages.Add("click");
    void OnDoubleClick() => pages.Add("double");
    void OnDragStart() => pages.Add("start");
    void OnDrag(Vector2 way) => pages.Add($"drag {way.X},{way.Y}");
    void OnDragEnd() => pages.Add("end");
    void OnHover(bool isOver) => pages.Add(isOver ? "over" : "out");
    void OnScroll(float turns) => pages.Add($"wheel {turns}");
    void OnSelected(bool isSelected) => pages.Add(isSelected ? "selected" : "deselected");
}
