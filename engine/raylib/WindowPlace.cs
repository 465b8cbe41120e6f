namespace Engine;

/// <summary>Opens the window as the player left it, and lets it fill the screen: F11, or Alt and Enter.</summary>
public sealed class WindowPlace : FramePart
{
    const string Width = "Window/Width", Height = "Window/Height", Left = "Window/Left", Top = "Window/Top", Full = "Window/Full";

    /// <summary>The window was given its size by whoever started the program, so nobody keeps it.</summary>
    static bool _isFixed = true;

    public static bool fullScreen
    {
        get => Backend.graphics.fullScreen;
        set
        {
            Keep();
            Backend.graphics.fullScreen = value;
            if (!_isFixed)
                LocalStore.SetInt(Full, value ? 1 : 0);
        }
    }

    public override FrameStep step => FrameStep.Input;

    /// <summary>After the keys.</summary>
    public override int order => 1;

    /// <summary>The size to open the window with.</summary>
    internal static (int width, int height) Size(LoopOptions options) => options.keepsWindow
        ? (Math.Max(640, LocalStore.GetInt(Width, options.width)), Math.Max(360, LocalStore.GetInt(Height, options.height)))
        : (options.width, options.height);

    internal static void Restore(LoopOptions options)
    {
        _isFixed = !options.keepsWindow;
        if (_isFixed)
            return;
        var graphics = Backend.graphics;
        var window = graphics.window;
        if (LocalStore.Has(Left))
            window = window with { left = LocalStore.GetInt(Left), top = LocalStore.GetInt(Top) };
        graphics.window = Choose(window, LocalStore.Has(Width) ? 1 : graphics.screenScale, graphics.screens);
        graphics.fullScreen = LocalStore.GetInt(Full) != 0;
    }

    /// <summary>
    /// Where it stands, if a screen shows all of it. A screen may be gone since, or be smaller now: then in the middle of the one that shows most.
    /// </summary>
    /// <param name="scale">How much larger than it is the window shall be.</param>
    internal static ScreenArea Choose(ScreenArea window, float scale, IReadOnlyList<ScreenArea> screens)
    {
        const float Noticed = 1.1f;

        return screens.Count == 0 || scale < Noticed && screens.Any(screen => screen.Holds(window)) ? window
            : screens.MaxBy(screen => screen.Shared(window)).Middle(window.width * scale, window.height * scale);
    }

    public override void Run()
    {
        if (Keyboard.Down(Key.F11))
            fullScreen = !fullScreen;
        else if (Keyboard.Down(Key.Return) && (Keyboard.Held(Key.LeftAlt) || Keyboard.Held(Key.RightAlt)))
        {
            // No button of a screen may hear it, too.
            Keyboard.Take(Key.Return);
            fullScreen = !fullScreen;
        }
    }

    public override void Dispose()
    {
        Keep();
        base.Dispose();
    }

    /// <summary>What fills the screen, or lies in the bar of the system, has no place of its own.</summary>
    static void Keep()
    {
        if (_isFixed || !Backend.graphics.isDrawing || fullScreen || Backend.input.isMinimized)
            return;
        var window = Backend.graphics.window;
        LocalStore.SetInt(Width, window.width);
        LocalStore.SetInt(Height, window.height);
        LocalStore.SetInt(Left, window.left);
        LocalStore.SetInt(Top, window.top);
    }
}
