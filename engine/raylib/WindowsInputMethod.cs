using System.Runtime.InteropServices;
using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>
/// The input method of Windows. It hands finished letters to the window, and opens its own window at the corner unless somebody tells it a place. A key that it
/// takes never reaches the window: while nobody writes it has to rest, or a boxer whose player has typed Korean would not hear his punches.
/// </summary>
sealed unsafe partial class WindowsInputMethod : InputMethod
{
    readonly nint _window = (nint)Raylib.GetWindowHandle();
    string _unfinished = "";

    /// <summary>Each window begins with it.</summary>
    bool _isWriting = true;

    public override string unfinished => _unfinished;

    public override IEnumerable<Stroke>? Listen(bool isWriting)
    {
        const int Default = 0x10;
        if (isWriting != _isWriting)
        {
            _isWriting = isWriting;
            _ = ImmAssociateContextEx(_window, 0, isWriting ? Default : 0);
        }
        _unfinished = isWriting ? Ask(Read) : "";
        return null;
    }

    /// <summary>It is asked to finish, and hands its letters to the window as always.</summary>
    public override string Settle()
    {
        var (rest, letters) = (_unfinished, new StringBuilder());
        if (rest.Length == 0)
            return "";

        _unfinished = Ask(Finish);
        for (var milliseconds = 0; milliseconds < MostPatience && letters.Length < rest.Length; milliseconds++)
        {
            Raylib.WaitTime(0.001);
            Raylib.PollInputEvents();
            while (Raylib.GetCharPressed() is var letter && letter != 0)
                letters.Append(Rune.IsValid(letter) ? new Rune(letter).ToString() : "");
        }
        return letters.Length > 0 ? $"{letters}" : rest;
    }

    string Ask(Func<nint, string> question)
    {
        var context = ImmGetContext(_window);
        if (context == 0)
            return "";
        var answer = question(context);
        _ = ImmReleaseContext(_window, context);
        return answer;
    }

    string Read(nint context)
    {
        const int Unfinished = 8, Room = 256, AtPoint = 2;
        var letters = stackalloc char[Room];
        var length = Math.Max(0, ImmGetCompositionStringW(context, Unfinished, letters, Room * sizeof(char))) / sizeof(char);
        if (length > 0)
        {
            var form = new Place { style = AtPoint, x = (int)place.X, y = (int)place.Y };
            _ = ImmSetCompositionWindow(context, &form);
        }
        return new(letters, 0, length);
    }

    static string Finish(nint context)
    {
        const int Composition = 0x15, Complete = 1;
        _ = ImmNotifyIME(context, Composition, Complete, 0);
        return "";
    }

    [StructLayout(LayoutKind.Sequential)]
    struct Place
    {
        public int style, x, y, left, top, right, bottom;
    }

    [LibraryImport("imm32.dll")]
    private static partial int ImmAssociateContextEx(nint window, nint context, int how);

    [LibraryImport("imm32.dll")]
    private static partial nint ImmGetContext(nint window);

    [LibraryImport("imm32.dll")]
    private static partial int ImmReleaseContext(nint window, nint context);

    [LibraryImport("imm32.dll")]
    private static partial int ImmGetCompositionStringW(nint context, int what, char* text, int bytes);

    [LibraryImport("imm32.dll")]
    private static partial int ImmSetCompositionWindow(nint context, Place* place);

    [LibraryImport("imm32.dll")]
    private static partial int ImmNotifyIME(nint context, int action, int index, int value);
}
