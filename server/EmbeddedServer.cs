using System.Diagnostics;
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

    EmbeddedServer(string url, string file, DateTime? restoredFrom, Func<Task> stop)
    {
        (Url, File, RestoredFrom) = (url, file, restoredFrom);
        this.stop = stop;
    }

    /// <summary>The address that requests are sent to, without a slash at its end.</summary>
    public string Url { get; }

    /// <inheritdoc cref="AccountStore.RestoredFrom"/>
    public DateTime? RestoredFrom { get; }

    /// <summary>Keeps all progress.</summary>
    public string File { get; }

    /// <param name="now">The game's own date, so that both always agree.</param>
    /// <param name="ring">See <see cref="Ring"/>.</param>
    /// <exception cref="StartFault">The player can do something about it.</exception>
    public static async Task<EmbeddedServer> Start(ServerOptions options, Func<DateTime> now, Func<string, Task<string>>? ring = null)
    {
        var here = typeof(EmbeddedServer).Assembly;
        var folder = Path.GetDirectoryName(here.Location)!;

        // Machine code that lies in a library serves one copy of it only, so a published game has a second file for this one.
        var apart = new Apart(Path.Combine(folder, "apart") is var second && Directory.Exists(second) ? second : folder);
        var entry = apart.LoadFromAssemblyName(here.GetName()).GetType(typeof(EmbeddedServer).FullName!)!
            .GetMethod(nameof(Open), BindingFlags.Static | BindingFlags.NonPublic)!;

        var (url, restoredFrom, stop, fault) = await (Task<(string, DateTime?, Func<Task>, string[])>)entry.Invoke(null, [options.ToArguments(), now, ring])!;
        return fault is [var kind, var file, var why] ? throw new StartFault(Enum.Parse<StartFaultKind>(kind), file, why) : new(url, options.AccountFile, restoredFrom, stop);
    }

    public async ValueTask DisposeAsync() => await stop();

    /// <summary>Runs in the copy. Only types that both sides share may pass, so a fault comes in pieces.</summary>
    static async Task<(string Url, DateTime? RestoredFrom, Func<Task> Stop, string[] Fault)> Open(string[] arguments, Func<DateTime> now, Func<string, Task<string>>? ring)
    {
        try
        {
            var server = await LocalServer.Start(ServerOptions.Read(arguments), new GameDate(now));
            server.Game.Accounts.Ring = new(ring);
            return (server.Url, server.Game.Accounts.RestoredFrom, async () => await server.DisposeAsync(), []);
        }
        catch (StartFault fault)
        {
            return ("", null, () => Task.CompletedTask, [$"{fault.Kind}", fault.File, fault.Why]);
        }
    }

    sealed class GameDate(Func<DateTime> now) : TimeProvider
    {
        readonly Stopwatch watch = Stopwatch.StartNew();
        (DateTime Date, TimeSpan Real) last = (now(), default);
        long running;

        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        public override DateTimeOffset GetUtcNow() => new(DateTime.SpecifyKind(now(), DateTimeKind.Utc));

        /// <summary>Runs on when the date is put back, and keeps up with a game that is played faster than it is.</summary>
        public override long GetTimestamp()
        {
            lock (watch)
            {
                var (date, real) = (now(), watch.Elapsed);
                running += Math.Max((date - last.Date).Ticks, (real - last.Real).Ticks);
                last = (date, real);
                return running;
            }
        }
    }

    /// <summary>Loads our own two libraries again and shares all others.</summary>
    sealed class Apart(string folder) : AssemblyLoadContext("Server")
    {
        protected override Assembly? Load(AssemblyName name) =>
            name.Name is "Server" or "Rules" ? LoadFromAssemblyPath(Path.Combine(folder, $"{name.Name}.dll")) : null;
    }
}
