namespace Bench;

/// <summary>The real program without a window, for somebody who has never played.</summary>
static class FreshGame
{
    /// <param name="stage">None: the game itself.</param>
    public static double Play(Func<Driver, double> measure, string? stage = null)
    {
        var home = Directory.CreateTempSubdirectory("bench-").FullName;
        try
        {
            using var game = Desktop.Play.Open(new() { Stage = stage, Headless = true, UserFolder = home, Seed = 1 });
            return measure(new(game.Loop));
        }
        finally
        {
            Directory.Delete(home, recursive: true);
        }
    }
}
