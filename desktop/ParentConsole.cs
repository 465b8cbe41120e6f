using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// A published game on Windows brings no console of its own, since its black window would stand beside the game. Whoever types its name into one
/// still wants to read what it says there.
/// </summary>
static partial class ParentConsole
{
    const int Output = -11, Parent = -1, Unknown = 0;

    /// <summary>Before anything is written. Without such a console nothing changes.</summary>
    public static void Join()
    {
        // Output that goes into a file or to another program stays there. Otherwise the program may have the number of an output that is none.
        if (OperatingSystem.IsWindows() && GetFileType(GetStdHandle(Output)) == Unknown)
            _ = AttachConsole(Parent);
    }

    [LibraryImport("kernel32.dll")]
    private static partial nint GetStdHandle(int which);

    [LibraryImport("kernel32.dll")]
    private static partial int GetFileType(nint handle);

    [LibraryImport("kernel32.dll")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(int process);
}
