/*
 * Builds the content, starts a local server and a client on one folder, and lets FirstMinutes
 * play. The first run then starts this program again with --again, so the second run can know the
 * player only from what the folder kept. Its exit code becomes that of the whole run.
 */
using System.Diagnostics;
using LoginTool;

const string Help = """
    dotnet run --project tools/login -- [--folder FOLDER]
      Plays the first minutes of a new player, without a window: he logs in as a guest, makes a boxer and buys something. Then client and server start
      afresh and must find it all again. The folder keeps them.
    """;

if (args is not ([] or ["--folder" or "--again", _]))
{
    Console.WriteLine(Help);
    return args is ["--help" or "-h", ..] ? 0 : 2;
}

var isAgain = args is ["--again", _];
var folder = args.ElementAtOrDefault(1) ?? Directory.CreateTempSubdirectory("login-").FullName;
// A first run makes a new guest, so it refuses a folder that already has a server's data.
if (!isAgain && Directory.Exists(Path.Combine(folder, "server")))
{
    Console.Error.WriteLine($"{folder} holds a player already.");
    return 2;
}

var checkout = AppContext.BaseDirectory;
// Climbs until the solution file is found; above the root GetDirectoryName gives null and the
// search ends with an error.
while (!File.Exists(Path.Combine(checkout, "Korvane.slnx")))
    checkout = Path.GetDirectoryName(checkout) ?? throw new DirectoryNotFoundException("The program lies outside the checkout.");

try
{
    var content = ContentBuild.Run(checkout);
    await using (var server = await LocalServer.Start(new ServerOptions(Path.Combine(folder, "server"), TableFolder: Path.Combine(content.Folder, "files", "tables"))))
    {
        using var client = new ConsoleClient(server.Url, content.Folder, Path.Combine(folder, "user"));
        FirstMinutes.Play(client, isAgain);
    }

    // The second run must stop here, or each run would start another.
    if (isAgain)
        return 0;

    Console.WriteLine("\nClient and server start again.");
    using var again = Process.Start("dotnet", [Environment.GetCommandLineArgs()[0], "--again", folder]);
    again.WaitForExit();
    return again.ExitCode;
}
catch (Exception fault) when (fault is InvalidOperationException or StartFault)
{
    Console.Error.WriteLine(fault.Message);
    return 1;
}
