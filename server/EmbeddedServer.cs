using System.Reflection;
using System.Runtime.Loader;

namespace Server;

/// <summary>
/// A server inside the game's own process. The tables of the rules are static, and the game empties and refills its own while
/// requests arrive, so the server gets a copy of the library to itself.
/// </summary>
public sealed class EmbeddedServer : IAsyncDisposable
{
    readonly Func<Task> stop;

    EmbeddedServer(string url, Func<Task> stop)
    {
        Url = url;
        this.stop = stop;
    }

    /// <summary>The address that requests are sent to, without a slash at its end.</summary>
    public string Url { get; }

    /// <param name="now">The game's own date, so that both always agree.</param>
    public static async Task<EmbeddedServer> Start(ServerOptions options, Func<DateTime> now)
    {
        var here = typeof(EmbeddedServer).Assembly;
        var apart = new Apart(Path.GetDirectoryName(here.Location)!);
        var entry = apart.LoadFromAssemblyName(here.GetName()).GetType(typeof(EmbeddedServer).FullName!)!
            .GetMethod(nameof(Open), BindingFlags.Static | BindingFlags.NonPublic)!;

        var (url, stop) = await (Task<(string, Func<Task>)>)entry.Invoke(null, [options.ToArguments(), now])!;
        return new(url, stop);
    }

    public async ValueTask DisposeAsync() => await stop();

    /// <summary>Runs in the copy. Only types that both sides share may pass.</summary>
    static async Task<(string Url, Func<Task> Stop)> Open(string[] arguments, Func<DateTime> now)
    {
        var server = await LocalServer.Start(ServerOptions.Read(arguments), new GameDate(now));
        return (server.Url, async () => await server.DisposeAsync());
    }

    sealed class GameDate(Func<DateTime> now) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => new(DateTime.SpecifyKind(now(), DateTimeKind.Utc));
    }

    /// <summary>Loads our own two libraries again and shares all others.</summary>
    sealed class Apart(string folder) : AssemblyLoadContext("Server")
    {
        protected override Assembly? Load(AssemblyName name) =>
            name.Name is "Server" or "Rules" ? LoadFromAssemblyPath(Path.Combine(folder, $"{name.Name}.dll")) : null;
    }
}
