using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Desktop.Tests;

/// <summary>A screen that nobody sees, for the windows that this program opens itself.</summary>
[SetUpFixture]
public sealed class VirtualScreen
{
    const string Program = "/usr/bin/Xvfb";

    static Process? _screen;

    public static void Need()
    {
        if (!File.Exists(Program))
            Assert.Ignore("There is no virtual screen.");
        if (_screen != null)
            return;

        // It chooses a free number, and tells it as soon as it can be used.
        _screen = Process.Start(new ProcessStartInfo(Program, ["-displayfd", "1", "-screen", "0", "1280x720x24", "-noreset"]) { RedirectStandardOutput = true })!;
        _ = SetVariable("DISPLAY", $":{_screen.StandardOutput.ReadLine()}", 1);
    }

    [OneTimeTearDown]
    public void Close()
    {
        _screen?.Kill();
        _screen?.Dispose();
    }

    // The runtime keeps variables to itself, and the window system reads the real ones.
    [DllImport("libc", EntryPoint = "setenv")]
    static extern int SetVariable(string name, string value, int replaces);
}
