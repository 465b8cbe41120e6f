using Raylib_cs;
using Tone = Raylib_cs.Color;

namespace Engine;

/// <summary>A plain window for long work before the game, which has no letters and no pictures yet. In scripts that Inter lacks, only its title says what it waits for.</summary>
public static unsafe class WaitingWindow
{
    const int NameSize = 64, TextSize = 22;

    /// <summary>Who waits no longer than this needs no window.</summary>
    static readonly TimeSpan _patience = TimeSpan.FromSeconds(0.7);

    static readonly Tone _night = new(14, 22, 24, 255), _steel = new(46, 60, 62, 255), _pale = new(157, 176, 167, 255), _gold = new(255, 184, 28, 255), _canvas = new(232, 238, 230, 255);

    /// <summary>Stays until the work is done. False when the player closed it before.</summary>
    /// <param name="name">Of the program, above what it does.</param>
    public static bool Show(Task work, Func<float> progress, string name, string what, int width, int height)
    {
        if (Task.WaitAny([work], _patience) == 0)
            return true;

        RaylibWindow.Open($"{name} - {what}", width, height);
        var (large, small) = (Letters(700, NameSize, name), Letters(500, TextSize, $"{what}0123456789 %"));
        Raylib.SetTargetFPS(20);
        while (!work.IsCompleted && !Raylib.WindowShouldClose())
            Draw(name, what, progress(), large, small);
        Raylib.UnloadFont(large);
        Raylib.UnloadFont(small);
        Raylib.SetTargetFPS(0);
        Raylib.CloseWindow();
        return work.IsCompleted;
    }

    static Font Letters(int weight, int size, string used)
    {
        var (file, length) = InterFiles.Find(weight);
        int[] characters = [.. used.Distinct().Select(letter => (int)letter)];
        fixed (byte* kind = ".ttf\0"u8)
        fixed (int* all = characters)
        {
            var font = Raylib.LoadFontFromMemory((sbyte*)kind, (byte*)file, length, size, all, characters.Length);
            Raylib.SetTextureFilter(font.Texture, Raylib_cs.TextureFilter.Bilinear);
            return font;
        }
    }

    static void Draw(string name, string what, float done, Font large, Font small)
    {
        const int Bar = 480, Thick = 12;

        var (left, top, percent) = ((Raylib.GetScreenWidth() - Bar) / 2, Raylib.GetScreenHeight() / 2, $"{(int)(100 * done)} %");
        Raylib.SetWindowTitle($"{name} - {what} {percent}");
        Raylib.BeginDrawing();
        Raylib.ClearBackground(_night);
        Write(name, large, NameSize, top - 130, _canvas);
        if (what.All(char.IsAscii))
            Write(what, small, TextSize, top - 46, _pale);
        Raylib.DrawRectangle(left, top, Bar, Thick, _steel);
        Raylib.DrawRectangle(left, top, (int)(Bar * done), Thick, _gold);
        Write(percent, small, TextSize, top + 28, _canvas);
        Raylib.EndDrawing();
    }

    static void Write(string text, Font font, int size, int top, Tone tone) =>
        Raylib.DrawTextEx(font, text, new((Raylib.GetScreenWidth() - Raylib.MeasureTextEx(font, text, size, 0).X) / 2, top), size, 0, tone);
}
