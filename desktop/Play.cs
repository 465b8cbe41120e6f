using ContentBuilder;
using Engine;

namespace Desktop;

/// <summary>One run of the program: builds the content, starts the loop and opens what the options name.</summary>
public static class Play
{
    const string Title = "Korvane";

    /// <summary>Answers the program's exit code: 0, or 2 with a sentence when the options can't be followed.</summary>
    public static int Run(PlayOptions options)
    {
        if (FindCheckout() is not { } checkout)
            return Refuse("The game's folder 'content' is missing beside the program.");

        var stage = Stages.Find(options.Stage);
        if (stage == null)
            return Refuse($"There is no stage '{options.Stage}'; there are {string.Join(", ", Stages.All.Select(s => s.Name))}.");

        var content = ContentBuild.Run(checkout);
        foreach (var fault in content.Faults)
            Log.Warning(fault);
        if (options.Check)
            return content.Faults.Count == 0 ? 0 : 1;

        using var loop = new GameLoop(new()
        {
            title = Title,
            hasWindow = !options.Headless,
            width = options.Width,
            height = options.Height,
            contentFolder = content.Folder,
            userFolder = options.UserFolder,
            seed = options.Seed,
            device = options.Device,
        });
        stage.Open();
        if (options.Frames is { } frames)
            DrawFrames(loop, frames, options.Picture);
        else
            loop.Run();
        return 0;
    }

    /// <summary>Frames of equal length, however long they take: the same picture on every machine.</summary>
    static void DrawFrames(GameLoop loop, int frames, string? picture)
    {
        for (var frame = 1; frame <= frames && !GameLoop.isQuitting; frame++)
        {
            if (frame == frames && picture != null)
                Backend.graphics.SaveNextFrame(Path.GetFullPath(picture));
            loop.Step(1f / Clock.targetFrameRate);
        }
    }

    /// <summary>The folder above the program that holds the content's sources.</summary>
    static string? FindCheckout()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (folder != null && !File.Exists(Path.Combine(folder.FullName, "content", "styles.yaml")))
            folder = folder.Parent;
        return folder?.FullName;
    }

    static int Refuse(string sentence)
    {
        Console.Error.WriteLine(sentence);
        return 2;
    }
}
