using System.Globalization;

namespace Server;

/// <summary>Where the server listens and keeps its data. Port 0 takes a free one.</summary>
public sealed record ServerOptions(string DataFolder, int Port = 0)
{
    /// <summary>The port of a server that runs as a process of its own.</summary>
    public const int DefaultPort = 5080;

    /// <summary>Accounts survive in the user's own data folder.</summary>
    public static string DefaultDataFolder =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "korvane", "server");

    internal string[] ToArguments() => ["--data", DataFolder, "--port", Port.ToString(CultureInfo.InvariantCulture)];

    /// <summary>Reads "--data FOLDER" and "--port NUMBER".</summary>
    public static ServerOptions Read(string[] args)
    {
        var options = new ServerOptions(DefaultDataFolder, DefaultPort);
        for (var i = 0; i < args.Length; i += 2)
            options = (args[i], args.ElementAtOrDefault(i + 1)) switch
            {
                ("--data", { } folder) => options with { DataFolder = folder },
                ("--port", { } port) when int.TryParse(port, CultureInfo.InvariantCulture, out var number) => options with { Port = number },
                _ => throw new ArgumentException($"{args[i]} is not understood. Use --data FOLDER and --port NUMBER."),
            };

        return options;
    }
}
