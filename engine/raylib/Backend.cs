namespace Engine;

/// <summary>
/// The devices on which the game is seen, heard and played. Until a window is opened they are stand-ins, so everything
/// runs without one.
/// </summary>
public static class Backend
{
    public static IGraphics graphics { get; private set; } = new NoGraphics();
    public static IInputSource input { get; private set; } = new ScriptedInput();
    public static ISoundOutput sound { get; private set; } = new NoSound();

    /// <summary>Whether the edges of a window's pictures are smoothed. At first only with a graphics card: without one it halves the frame rate.</summary>
    public static bool smoothEdges { get; set; } =
        !OperatingSystem.IsLinux() || Directory.Exists("/dev/dri") || File.Exists("/dev/nvidia0") || File.Exists("/dev/dxg");

    /// <summary>Opens a window, its input and the sound device. Without a display the program ends with one sentence and code 2.</summary>
    public static void OpenWindow(string title, int width, int height)
    {
        Close();

        // The system takes its time for a window; the letters are ready when it stands.
        var letters = Task.Run(FontAsset.WarmUp);
        RaylibWindow.Open(title, width, height);
        letters.GetAwaiter().GetResult();
        graphics = new RaylibGraphics();
        input = new RaylibInput();
        sound = new RaylibSound();
    }

    /// <summary>Uses the given devices; those that are not given become stand-ins.</summary>
    public static void Use(IGraphics? graphics = null, IInputSource? input = null, ISoundOutput? sound = null)
    {
        Close();
        Backend.graphics = graphics ?? new NoGraphics();
        Backend.input = input ?? new ScriptedInput();
        Backend.sound = sound ?? new NoSound();
    }

    /// <summary>Puts something between the game and its graphics: for counting, recording or showing what is drawn.</summary>
    public static void Wrap(Func<IGraphics, IGraphics> wrap) => graphics = wrap(graphics);

    /// <summary>From now on all goes there that would be heard.</summary>
    public static void Listen(ISoundOutput listener)
    {
        sound.Dispose();
        sound = listener;
    }

    /// <summary>Closes the window and the sound device. Stand-ins take their place.</summary>
    public static void Close()
    {
        (input as IDisposable)?.Dispose();
        graphics.Dispose();
        sound.Dispose();
        graphics = new NoGraphics();
        input = new ScriptedInput();
        sound = new NoSound();
    }
}
