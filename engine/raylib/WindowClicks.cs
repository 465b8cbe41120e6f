using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Clicks of the left and the right button, as the system tells them to the window. Raylib hears the same, but keeps only how a button is by now: not where that
/// happened, and nothing of a click that began and ended since it was last asked, as a touchpad's tap does, and any click while a slow machine draws.
/// </summary>
static unsafe partial class WindowClicks
{
    /// <summary>Places count from the top left of the window.</summary>
    static readonly Dictionary<Key, List<(bool isDown, Vector2 place)>> _heard = new() { [Key.MouseLeft] = [], [Key.MouseRight] = [] };

    /// <summary>Who heard them until now, and does so still.</summary>
    static nint _listener;

    /// <summary>A Mac has a method for each.</summary>
    static readonly Dictionary<nint, (Key button, bool isDown, nint listener)> _methods = [];

    /// <summary>To be called when the window is open. Where that can't be done, raylib's word stands alone.</summary>
    public static void Begin()
    {
        Forget();
        try
        {
            if (OperatingSystem.IsLinux())
                ListenToX();
            else if (OperatingSystem.IsWindows())
                ListenToWindows();
            else if (OperatingSystem.IsMacOS())
                ListenToMac();
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
        }
    }

    /// <summary>What raylib has heard as well. The rest waits until it has: it would take back what it doesn't know.</summary>
    /// <param name="isDown">How the button is, if one asks raylib.</param>
    public static IEnumerable<(bool isDown, Vector2 place)> Take(Key button, bool isDown)
    {
        if (!_heard.TryGetValue(button, out var heard))
            return [];
        var known = heard.Count;
        while (known > 0 && heard[known - 1].isDown != isDown)
            known--;
        if (known == 0)
            return [];
        var taken = heard.GetRange(0, known);
        heard.RemoveRange(0, known);
        return taken;
    }

    /// <summary>Whoever goes to another window with a button down has let go of it by that.</summary>
    public static void Forget()
    {
        foreach (var clicks in _heard.Values)
            clicks.Clear();
    }

    /// <summary>X hands each event of a kind to a function that translates it, and lets others take its place to see what comes.</summary>
    static void ListenToX()
    {
        if (glXGetCurrentDisplay() is not 0 and var display)
            foreach (var kind in new[] { XEvent.Press, XEvent.Release })
                _listener = XESetWireToEvent(display, kind, &HearX);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int HearX(nint display, XEvent* translated, nint sent)
    {
        var isEvent = ((delegate* unmanaged[Cdecl]<nint, XEvent*, nint, int>)_listener)(display, translated, sent);
        if (translated->button is XEvent.Left or XEvent.Right)
            _heard[translated->button == XEvent.Left ? Key.MouseLeft : Key.MouseRight].Add((translated->kind == XEvent.Press, new(translated->x, translated->y)));
        return isEvent;
    }

    static void ListenToWindows()
    {
        const int Listener = -4;
        _listener = SetWindowLongPtrW((nint)Raylib.GetWindowHandle(), Listener, &HearWindows);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvStdcall)])]
    static nint HearWindows(nint window, uint message, nint how, nint place)
    {
        const uint Press = 0x201, Release = 0x202, RightPress = 0x204, RightRelease = 0x205;
        if (message is Press or Release or RightPress or RightRelease)
            _heard[message < RightPress ? Key.MouseLeft : Key.MouseRight].Add((message is Press or RightPress, new((short)place, (short)(place >> 16))));
        return CallWindowProcW(_listener, window, message, how, place);
    }

    /// <summary>All windows share the methods.</summary>
    static void ListenToMac()
    {
        if (_methods.Count > 0 || objc_getClass("GLFWContentView") is not (not 0 and var view))
            return;
        Replace("mouseDown:", Key.MouseLeft, isDown: true);
        Replace("mouseUp:", Key.MouseLeft, isDown: false);
        Replace("rightMouseDown:", Key.MouseRight, isDown: true);
        Replace("rightMouseUp:", Key.MouseRight, isDown: false);

        void Replace(string name, Key button, bool isDown)
        {
            var method = sel_registerName(name);
            _methods[method] = (button, isDown, method_setImplementation(class_getInstanceMethod(view, method), &HearMac));
        }
    }

    /// <summary>Raylib knows all ways of the mouse up to here.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void HearMac(nint view, nint method, nint told)
    {
        var (button, isDown, listener) = _methods[method];
        _heard[button].Add((isDown, Raylib.GetMousePosition()));
        ((delegate* unmanaged[Cdecl]<nint, nint, nint, void>)listener)(view, method, told);
    }

    /// <summary>Of a press or release as much as is read here.</summary>
    [StructLayout(LayoutKind.Explicit)]
    struct XEvent
    {
        public const int Press = 4, Release = 5, Left = 1, Right = 3;

        [FieldOffset(0)] public int kind;
        [FieldOffset(64)] public int x;
        [FieldOffset(68)] public int y;
        [FieldOffset(84)] public int button;
    }

    /// <summary>The window's own connection: it draws through it.</summary>
    [LibraryImport("libGL.so.1")]
    private static partial nint glXGetCurrentDisplay();

    [LibraryImport("libX11.so.6")]
    private static partial nint XESetWireToEvent(nint display, int kind, delegate* unmanaged[Cdecl]<nint, XEvent*, nint, int> translate);

    [LibraryImport("user32.dll")]
    private static partial nint SetWindowLongPtrW(nint window, int what, delegate* unmanaged[Stdcall]<nint, uint, nint, nint, nint> value);

    [LibraryImport("user32.dll")]
    private static partial nint CallWindowProcW(nint listener, nint window, uint message, nint how, nint place);

    [LibraryImport("/usr/lib/libobjc.dylib", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint objc_getClass(string name);

    [LibraryImport("/usr/lib/libobjc.dylib", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint sel_registerName(string name);

    [LibraryImport("/usr/lib/libobjc.dylib")]
    private static partial nint class_getInstanceMethod(nint kind, nint name);

    [LibraryImport("/usr/lib/libobjc.dylib")]
    private static partial nint method_setImplementation(nint method, delegate* unmanaged[Cdecl]<nint, nint, nint, void> code);
}
