using System.Globalization;

namespace Server;

/// <summary>Where the server listens and what it works with. Port 0 takes a free one.</summary>
/// <param name="DataFolder">Keeps the accounts.</param>
/// <param name="TableFolder">
/// The packed tables with their key, which clients download from here. Without one the rules' tables count as they are.
/// </param>
public sealed record ServerOptions(string DataFolder, int Port = 0, string? TableFolder = null)
{
    /// <summary>The port of a server that runs as a process of its own.</summary>
    public const int DefaultPort = 5080;

    /// <summary>Accounts survive in the user's own data folder.</summary>
    public static string DefaultDataFolder =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create),
            "korvane", "server");

    /// <summary>What the content builder made, somewhere above the program; none before it ran.</summary>
    public static string? DefaultTableFolder
    {
        get
        {
            for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
                if (Path.Combine(folder.FullName, ".built", "files", "tables") is var tables && Directory.Exists(tables))
                    return tables;

            return null;
        }
    }

    internal string[] ToArguments() =>
    [
        "--data", DataFolder, "--port", Port.ToString(CultureInfo.InvariantCulture), .. TableFolder is { } tables
            ? new[] { "--tables", tables } : [],
    ];

    /// <summary>Reads "--data FOLDER", "--port NUMBER" and "--tables FOLDER".</summary>
    public static ServerOptions Read(string[] args)
    {
        var options = new ServerOptions(DefaultDataFolder, DefaultPort);
        for (var i = 0; i < args.Length; i += 2)
            options = (args[i], args.ElementAtOrDefault(i + 1)) switch
            {
                ("--data", { } folder) => options with { DataFolder = folder },
                ("--port", { } port) when int.TryParse(port, CultureInfo.InvariantCulture, out var number) =>
                    options with { Port = number },
                ("--tables", { } folder) => options with { TableFolder = folder },
                _ => throw new ArgumentException($"{args[i]} is not understood. Use --data FOLDER, --port NUMBER and --tables FOLDER."),
            };

        return options;
    }
}
