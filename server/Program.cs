using Server;

try
{
    var options = ServerOptions.Read(args);
    options = options with { TableFolder = options.TableFolder ?? ServerOptions.DefaultTableFolder
        ?? throw new ArgumentException("The content is not built yet: run 'dotnet run --project tools/content' first.") };
    await using var server = await LocalServer.Start(options);
    Console.WriteLine($"The game server listens on {server.Url} and keeps its accounts in {options.DataFolder}. Ctrl+C ends it.");
    await server.WaitForShutdown();
    return 0;
}
catch (Exception fault) when (fault is ArgumentException or IOException or InvalidDataException)
{
    Console.Error.WriteLine(fault.Message);
    return 2;
}
