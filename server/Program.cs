using Server;

var options = ServerOptions.Read(args);
await using var server = await LocalServer.Start(options);
Console.WriteLine($"The game server listens on {server.Url} and keeps its accounts in {options.DataFolder}. Ctrl+C ends it.");
await server.WaitForShutdown();
