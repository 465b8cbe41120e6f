namespace Engine;

/// <summary>What the game can ask of the machine. Every answer can be set by an option of the same name, to play as on another.</summary>
public static class Device
{
    public static string userFolder => throw new NotImplementedException();
    public static string cacheFolder => throw new NotImplementedException();
    public static string contentFolder => throw new NotImplementedException();

    /// <summary>Two capital letters: KR.</summary>
    public static string country => throw new NotImplementedException();

    /// <summary>Two small letters: ko.</summary>
    public static string language => throw new NotImplementedException();

    /// <summary>Both: ko-KR.</summary>
    public static string locale => throw new NotImplementedException();
    public static TimeZoneInfo timeZone => throw new NotImplementedException();
    public static string model => throw new NotImplementedException();
    public static string system => throw new NotImplementedException();
    public static int memoryMB => throw new NotImplementedException();

    /// <summary>Bytes that the user folder's disk has left.</summary>
    public static long freeSpace => throw new NotImplementedException();

    /// <summary>Pixels per inch, 96 when unknown.</summary>
    public static float dpi => throw new NotImplementedException();
    public static int screenWidth => throw new NotImplementedException();
    public static int screenHeight => throw new NotImplementedException();
    public static bool isOnline => throw new NotImplementedException();
    public static string advertisingId => throw new NotImplementedException();
    public static string orientation => throw new NotImplementedException();
    public static bool hasScreenKeyboard => throw new NotImplementedException();

    /// <summary>Seconds until the screen may go dark; −1: never.</summary>
    public static int sleepTimeout { get; set; } = -1;
    public static string clipboard { get => Backend.input.clipboard; set => Backend.input.clipboard = value; }
    public static event Action? onLowMemory { add => throw new NotImplementedException(); remove => throw new NotImplementedException(); }

    /// <summary>Whether the player allows something, such as "camera".</summary>
    public static bool Permission(string name) => throw new NotImplementedException();

    /// <summary>Opens a page in the browser or a new mail. Other kinds of addresses are refused.</summary>
    public static bool OpenAddress(string url) => throw new NotImplementedException();

    /// <summary>Shakes the window a little.</summary>
    public static void Vibrate(int milliseconds) => throw new NotImplementedException();
}
