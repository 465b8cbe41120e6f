using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Tests;

namespace Desktop.Tests;

/// <summary>Real clicks in a real window.</summary>
public sealed partial class ClickTests
{
    /// <summary>A touchpad's tap presses and lets go at once, and a slow machine finds several clicks behind each picture.</summary>
    [Test]
    public void NoClickIsTooQuickAndNoneCountsTwice()
    {
        VirtualScreen.Need();

        // As large as the screen, so that both count their places alike.
        using var loop = new TestLoop(new() { contentFolder = ContentBuild.Run(Play.FindCheckout()!).Folder, hasWindow = true });
        var (screen, told) = (XOpenDisplay(0), new List<(Vector2, bool)>());
        TouchDispatcher.onPress += (_, isDown) => told.Add((TouchDispatcher.pointer, isDown));
        loop.Step();

        Press(100);
        LetGo(100);
        Press(300);
        LetGo(320);
        MoveTo(500);
        loop.Step(frames: 6);
        Press(500);
        loop.Step(frames: 3);
        LetGo(500);
        loop.Step(frames: 3);

        // Two fingers tap for the right button.
        Turn(700, isDown: 1, button: 3);
        Turn(700, isDown: 0, button: 3);
        var right = 0;
        for (var frame = 0; frame < 3; frame++, loop.Step())
            right += Keyboard.Down(Key.MouseRight) && Backend.input.pointer == At(700) ? 1 : 0;
        _ = XCloseDisplay(screen);

        Assert.That(told, Is.EqualTo(new[] { (At(100), true), (At(100), false), (At(300), true), (At(320), false), (At(500), true), (At(500), false) }));
        Assert.That(right, Is.EqualTo(1));

        void Press(int x) => Turn(x, isDown: 1);
        void LetGo(int x) => Turn(x, isDown: 0);

        void Turn(int x, int isDown, uint button = 1)
        {
            MoveTo(x);
            _ = XTestFakeButtonEvent(screen, button, isDown, 0);
            _ = XSync(screen, 0);
        }

        void MoveTo(int x)
        {
            _ = XTestFakeMotionEvent(screen, -1, x, 20, 0);
            _ = XSync(screen, 0);
        }

        static Vector2 At(int x) => new(x, 700);
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XSync(nint display, int discards);

    [LibraryImport("libXtst.so.6")]
    private static partial int XTestFakeMotionEvent(nint display, int screen, int x, int y, nuint delay);

    [LibraryImport("libXtst.so.6")]
    private static partial int XTestFakeButtonEvent(nint display, uint button, int isDown, nuint delay);
}
