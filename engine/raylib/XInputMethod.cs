using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>
/// The input method of a Linux desktop. Raylib's window reports a key also when the method has taken it, and never shows an unfinished syllable. So the window
/// knows of no method, and while somebody writes, keys come from here, by a connection of its own.
/// </summary>
sealed unsafe partial class XInputMethod : InputMethod
{
    const string Variable = "XMODIFIERS";

    /// <summary>Who shows what is unfinished: the game in its line, or the method in a window of its own.</summary>
    const nint ShownInLine = 0x402, ShownBeside = 0x408;
    const nint KeyPressMask = 1, Enter = 0xFF0D;
    const int KeyPress = 2;

    /// <summary>By it we know our own Enter again: nobody holds a fifth mouse button while he types.</summary>
    const int OwnState = 1 << 12;

    /// <summary>What the player's desktop has chosen.</summary>
    static readonly string _chosen = OperatingSystem.IsLinux() ? Environment.GetEnvironmentVariable(Variable) ?? "" : "";

    /// <summary>Keys that a method may take, but for letters.</summary>
    static readonly Dictionary<nint, Key> _keys = new()
    {
        [0xFF08] = Key.Backspace, [0xFF09] = Key.Tab, [0xFE20] = Key.Tab, [Enter] = Key.Return, [0xFF8D] = Key.PadEnter, [0xFF1B] = Key.Escape, [0xFFFF] = Key.Delete,
        [0xFF50] = Key.Home, [0xFF51] = Key.Left, [0xFF52] = Key.Up, [0xFF53] = Key.Right, [0xFF54] = Key.Down, [0xFF55] = Key.PageUp, [0xFF56] = Key.PageDown, [0xFF57] = Key.End,
    };

    /// <summary>The method's calls don't say whom they are for. There is one window.</summary>
    static XInputMethod? _current;

    readonly nint _display;
    readonly List<Rune> _unfinished = [];
    readonly List<Stroke> _strokes = [];
    nint _method, _context, _window;
    Vector2 _told;
    bool _isWriting, _isSettled;

    /// <summary>The last key that the method has kept.</summary>
    KeyEvent _taken;

    XInputMethod(nint display) => (_display, _current) = (display, this);

    static bool isChosen => _chosen.Contains("@im=") && !_chosen.Contains("@im=none") && !_chosen.Contains("@im=local");

    public override string unfinished => string.Concat(_unfinished);

    /// <summary>To be called before a window opens. Accents are still put together there.</summary>
    public static void KeepFromWindow()
    {
        if (isChosen)
            _ = SetVariable(Variable, "@im=none", 1);
    }

    public static new InputMethod? Begin() => isChosen && XOpenDisplay(0) is not 0 and var display ? new XInputMethod(display) : null;

    public override IEnumerable<Stroke>? Listen(bool isWriting)
    {
        _strokes.Clear();
        if (isWriting && !_isWriting)
            Open();
        else if (_isWriting && !isWriting && _context != 0)
            Close();
        _isWriting = isWriting;
        ReadAll();
        if (isWriting && _context != 0 && place != _told)
            TellPlace();
        return isWriting && _context != 0 || _strokes.Count > 0 ? _strokes : null;
    }

    /// <summary>No call ends a syllable for all methods, but Enter does.</summary>
    public override string Settle()
    {
        if (_context == 0 || _taken.type != KeyPress)
            return "";

        _strokes.Clear();
        (_taken.state, _taken.key) = (OwnState, XKeysymToKeycode(_display, Enter));
        _isSettled = false;
        fixed (KeyEvent* enter = &_taken)
            _ = XFilterEvent(enter, 0);
        for (var milliseconds = 0; milliseconds < MostPatience && !_isSettled; milliseconds++)
        {
            Raylib.WaitTime(0.001);
            ReadAll();
        }
        _taken = default;
        var rest = string.Concat(_strokes.Select(stroke => stroke.text));
        _strokes.Clear();
        return rest.Length > 0 ? rest : unfinished;
    }

    public override void Dispose()
    {
        _current = null;
        _ = XCloseDisplay(_display);
    }

    void ReadAll()
    {
        KeyEvent next;
        while (XPending(_display) > 0)
        {
            _ = XNextEvent(_display, &next);
            var isTaken = XFilterEvent(&next, 0) != 0;
            if (next.type != KeyPress || _context == 0)
                continue;
            if (isTaken)
                _taken = next;
            else if (next.state == OwnState)
                _isSettled = true;
            else
                Read(&next);
        }
    }

    /// <summary>A method may begin later than the game, or begin anew.</summary>
    void Open()
    {
        if (_context == 0 && !Find())
            return;
        _ = XSelectInput(_display, _window, KeyPressMask);
        XSetICFocus(_context);
    }

    /// <summary>Whoever looks away for a moment finds all that he has written.</summary>
    void Close()
    {
        if (Settle() is { Length: > 0 } rest)
            _strokes.Add(new(Key.None, rest));
        XUnsetICFocus(_context);
        _ = XSelectInput(_display, _window, 0);
    }

    bool Find()
    {
        _ = XGetInputFocus(_display, out _window, out _);
        if (_window <= 1)
            return false;

        // The window's connection opens what is named last, so that is none again.
        _ = XSetLocaleModifiers(_chosen);
        _method = XOpenIM(_display, 0, 0, 0);
        _ = XSetLocaleModifiers("");
        if (_method == 0)
            return false;

        Call gone = new(&Lose), begin = new(&Begin), end = new(&End), change = new(&Change), move = new(&Move);
        _ = XSetIMValues(_method, Name("destroyCallback"u8), &gone, 0);
        var calls = XVaCreateNestedList(0, Name("preeditStartCallback"u8), &begin, Name("preeditDoneCallback"u8), &end,
            Name("preeditDrawCallback"u8), &change, Name("preeditCaretCallback"u8), &move, 0);
        _context = Make(ShownInLine, Name("preeditAttributes"u8), calls);
        _ = XFree(calls);
        if (_context == 0)
            _context = Make(ShownBeside, 0, 0);
        return _context != 0;
    }

    void TellPlace()
    {
        _told = place;
        var at = new Point { x = (short)place.X, y = (short)place.Y };
        var looks = XVaCreateNestedList(0, Name("spotLocation"u8), &at, 0);
        _ = XSetICValues(_context, Name("preeditAttributes"u8), looks, 0);
        _ = XFree(looks);
    }

    nint Make(nint style, nint more, nint calls) =>
        XCreateIC(_method, Name("inputStyle"u8), style, Name("clientWindow"u8), _window, Name("focusWindow"u8), _window, more, calls, 0);

    void Read(KeyEvent* pressed)
    {
        const int Room = 1024;
        var letters = stackalloc byte[Room];
        var text = Encoding.UTF8.GetString(letters, Math.Clamp(Xutf8LookupString(_context, pressed, letters, Room, out var symbol, out _), 0, Room));
        var isKey = pressed->key != 0;
        var with = Held(pressed->state);
        if (isKey && _keys.TryGetValue(symbol, out var key))
            _strokes.Add(new(key, "", with: with));
        else if (isKey && (with & (Modifiers.Control | Modifiers.Super)) != 0)
            _strokes.Add(new(KeyNames.At(pressed->key), "", with: with));
        else if (text.Length > 0)
            _strokes.Add(new(Key.None, text));
    }

    /// <summary>X has Lock after Shift, and two more before Super.</summary>
    static Modifiers Held(int state) => (Modifiers)((state & 1) | (state >> 1 & 0b110) | (state >> 3 & 0b1000));

    /// <summary>Part of the program's file, so that nothing moves it.</summary>
    static nint Name(ReadOnlySpan<byte> name) => (nint)Unsafe.AsPointer(ref MemoryMarshal.GetReference(name));

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static nint Begin(nint context, nint owner, nint data)
    {
        const nint AnyLength = -1;
        _current?._unfinished.Clear();
        return AnyLength;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static nint End(nint context, nint owner, nint data)
    {
        _current?._unfinished.Clear();
        return 0;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static nint Change(nint context, nint owner, nint data)
    {
        var (change, letters) = (*(TextChange*)data, _current?._unfinished);
        if (letters == null || change.text != null && change.text->letters == 0)
            return 0;

        var first = Math.Clamp(change.first, 0, letters.Count);
        letters.RemoveRange(first, Math.Clamp(change.length, 0, letters.Count - first));
        if (change.text != null)
            letters.InsertRange(first, (change.text->isWide != 0 ? Wide(change.text) : Marshal.PtrToStringUTF8(change.text->letters) ?? "").EnumerateRunes());
        return 0;

        static string Wide(ChangedText* text) => Encoding.UTF32.GetString((byte*)text->letters, 4 * text->length);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static nint Move(nint context, nint owner, nint data) => 0;

    /// <summary>With the method its contexts are gone, too.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static nint Lose(nint method, nint owner, nint data)
    {
        if (_current is { } own)
        {
            (own._method, own._context) = (0, 0);
            own._unfinished.Clear();
        }
        return 0;
    }

    /// <summary>Any event has room in it.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    struct KeyEvent
    {
        [FieldOffset(0)] public int type;
        [FieldOffset(80)] public int state;

        /// <summary>0 for a text that the method has finished.</summary>
        [FieldOffset(84)] public int key;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct Point
    {
        public short x, y;
    }

    readonly struct Call(delegate* unmanaged[Cdecl]<nint, nint, nint, nint> target)
    {
        public readonly nint owner;
        public readonly delegate* unmanaged[Cdecl]<nint, nint, nint, nint> target = target;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct TextChange
    {
        public int caret, first, length;
        public ChangedText* text;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct ChangedText
    {
        public ushort length;
        public nint looks;
        public int isWide;
        public nint letters;
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrites);

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XPending(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XNextEvent(nint display, KeyEvent* next);

    [LibraryImport("libX11.so.6")]
    private static partial int XFilterEvent(KeyEvent* one, nint window);

    [LibraryImport("libX11.so.6")]
    private static partial int XSelectInput(nint display, nint window, nint mask);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetInputFocus(nint display, out nint window, out int fallsBack);

    [LibraryImport("libX11.so.6")]
    private static partial int XFree(nint data);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XSetLocaleModifiers(string modifiers);

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenIM(nint display, nint resources, nint name, nint type);

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetIMValues(nint method, nint name, Call* value, nint end);

    // These take as many names and values as one likes, up to a 0.
    [LibraryImport("libX11.so.6")]
    private static partial nint XVaCreateNestedList(int unused, nint name1, Call* value1, nint name2, Call* value2, nint name3, Call* value3, nint name4, Call* value4, nint end);

    [LibraryImport("libX11.so.6")]
    private static partial nint XVaCreateNestedList(int unused, nint name, Point* value, nint end);

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetICValues(nint context, nint name, nint value, nint end);

    [LibraryImport("libX11.so.6")]
    private static partial nint XCreateIC(nint method, nint name1, nint value1, nint name2, nint value2, nint name3, nint value3, nint name4, nint value4, nint end);

    [LibraryImport("libX11.so.6")]
    private static partial void XSetICFocus(nint context);

    [LibraryImport("libX11.so.6")]
    private static partial void XUnsetICFocus(nint context);

    [LibraryImport("libX11.so.6")]
    private static partial byte XKeysymToKeycode(nint display, nint symbol);

    [LibraryImport("libX11.so.6")]
    private static partial int Xutf8LookupString(nint context, KeyEvent* pressed, byte* text, int room, out nint symbol, out int status);
}
