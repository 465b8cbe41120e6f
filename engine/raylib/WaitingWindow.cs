using System.Text;
using Raylib_cs;
using Tone = Raylib_cs.Color;

namespace Engine;

/// <summary>A plain window for long work before the game: there are no letters and no pictures yet. What it waits for stands in its title.</summary>
public static unsafe class WaitingWindow
{
    /// <summary>Who waits no longer than this needs no window.</summary>
    static readonly TimeSpan _patience = TimeSpan.FromSeconds(0.7);

    static readonly Tone _night = new(14, 22, 24, 255), _steel = new(46, 60, 62, 255), _gold = new(255, 184, 28, 255), _canvas = new(232, 238, 230, 255);

    /// <summary>Stays until the work is done. False when the player closed it before.</summary>
    public static bool Show(Task work, Func<float> progress, string title, int width, int height)
    {
        if (Task.WaitAny([work], _patience) == 0)
            return true;

        RaylibWindow.Open(title, width, height);
        Raylib.SetTargetFPS(20);
        while (!work.IsCompleted && !Raylib.WindowShouldClose())
            Draw(title, progress());
        Raylib.SetTargetFPS(0);
        Raylib.CloseWindow();
        return work.IsCompleted;
    }

    static void Draw(string title, float done)
    {
        const int Bar = 480, Thick = 12, Letters = 30;

        var (left, top, percent) = ((Raylib.GetScreenWidth() - Bar) / 2, Raylib.GetScreenHeight() / 2, $"{(int)(100 * done)} %");
        fixed (byte* text = Encoding.UTF8.GetBytes($"{percent}\0"), name = Encoding.UTF8.GetBytes($"{title} {percent}\0"))
        {
            Raylib.SetWindowTitle((sbyte*)name);
            Raylib.BeginDrawing();
            Raylib.ClearBackground(_night);
            Raylib.DrawText((sbyte*)text, (Raylib.GetScreenWidth() - Raylib.MeasureText((sbyte*)text, Letters)) / 2, top - 60, Letters, _canvas);
            Raylib.DrawRectangle(left, top, Bar, Thick, _steel);
            Raylib.DrawRectangle(left, top, (int)(Bar * done), Thick, _gold);
            Raylib.EndDrawing();
        }
    }
}
