using ContentBuilder;
using Engine;
using Game.Platform;
using Server;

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
            return Check(content);

        // Places that open without a login need no server. It starts beside the window.
        var server = options is { Stage: null, Show: null, Server: null } ? StartServer(options, content) : null;

        // A single picture has time to be a good one.
        Backend.smoothEdges |= options.Picture != null;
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
        try
        {
            if ((options.Server ?? server?.GetAwaiter().GetResult().Url) is { } url)
                Configuration.Instance.SetServerUrl(url);
        }
        catch (InvalidDataException fault)
        {
            return Refuse(fault.Message);
        }

        if (options.Show is { } template)
        {
            if (!TemplateShow.Open(template))
                return Refuse($"There is no template '{template}' that can be shown.");
        }
        else
            stage.Open();
        if (options.Frames is { } frames)
            DrawFrames(loop, frames, options.Picture);
        else
            loop.Run();
        return 0;
    }

    /// <summary>The game brings its server along. It ends with the program: whatever it has answered is saved.</summary>
    static Task<EmbeddedServer> StartServer(PlayOptions options, BuildReport content) => Task.Run(() => EmbeddedServer.Start(new(
        options.UserFolder is { } user ? Path.Combine(user, "server") : ServerOptions.DefaultDataFolder,
        TableFolder: Path.Combine(content.Folder, "files", "tables"))));

    /// <summary>Tells all faults of the content, and how many there are.</summary>
    static int Check(BuildReport content)
    {
        using var loop = new GameLoop(new() { title = Title, contentFolder = content.Folder });
        var faults = ContentCheck.Run();
        foreach (var fault in faults)
            Console.Error.WriteLine(fault);
        var count = content.Faults.Count + faults.Count;
        Console.WriteLine(count == 0 ? "The content has no faults." : $"The content has {count} faults.");
        return count == 0 ? 0 : 1;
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
    public static string? FindCheckout()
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
