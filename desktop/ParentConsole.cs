using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// A published game on Windows brings no console of its own, since its black window would stand beside the game. Whoever types its name into one
/// still wants to read what it says there.
/// </summary>
static partial class ParentConsole
{
    const int Output = -11, Parent = -1;

    /// <summary>Before anything is written. Without such a console nothing changes.</summary>
    public static void Join()
    {
        // Output that goes into a file or to another program stays with it.
        if (OperatingSystem.IsWindows() && GetStdHandle(Output) is 0 or -1)
            _ = AttachConsole(Parent);
    }

    [LibraryImport("kernel32.dll")]
    private static partial nint GetStdHandle(int which);

    [LibraryImport("kernel32.dll")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(int process);
}
