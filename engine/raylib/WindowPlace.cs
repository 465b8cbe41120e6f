using System.Numerics;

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
        if (!LocalStore.Has(Width))
            Backend.graphics.FitScreenScale();
        if (LocalStore.Has(Left))
            Backend.graphics.windowPosition = new(LocalStore.GetInt(Left), LocalStore.GetInt(Top));
        Backend.graphics.fullScreen = LocalStore.GetInt(Full) != 0;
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
        var (graphics, place) = (Backend.graphics, Backend.graphics.windowPosition);
        LocalStore.SetInt(Width, graphics.width);
        LocalStore.SetInt(Height, graphics.height);
        LocalStore.SetInt(Left, (int)place.X);
        LocalStore.SetInt(Top, (int)place.Y);
    }
}
