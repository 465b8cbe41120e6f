using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Reflection;
using System.Runtime.Loader;

namespace Server;

/// <summary>
/// A server inside the game's own process. The tables of the rules are static, and the game empties and refills its own while
/// requests arrive, so the server gets a copy of the library to itself.
/// </summary>
public sealed class EmbeddedServer : IAsyncDisposable
{
    /// <summary>Copies whose server has ended. The next one takes such a copy: the runtime has compiled it already, which takes longer than all else that a start does.</summary>
    static readonly ConcurrentBag<Apart> _rested = [];

    readonly Task<(DateTime? RestoredFrom, Func<Task> Stop)> starting;

    EmbeddedServer(string url, string file, Task<(DateTime?, Func<Task>)> starting)
    {
        (Url, File) = (url, file);
        this.starting = starting;
    }

    /// <summary>The address that requests are sent to, without a slash at its end.</summary>
    public string Url { get; }

    /// <summary>Keeps all progress.</summary>
    public string File { get; }

    /// <summary>Its door is open at once: whoever comes before the server is ready waits in line, so nobody has to wait for the start.</summary>
    /// <param name="now">The game's own date, so that both always agree.</param>
    /// <param name="ring">See <see cref="Ring"/>.</param>
    public static EmbeddedServer Begin(ServerOptions options, Func<DateTime> now, Func<string, Task<string>>? ring = null)
    {
        var address = new IPEndPoint(IPAddress.Loopback, options.Port);
        try
        {
            var door = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
            door.Bind(address);
            door.Listen();
            return new($"http://{door.LocalEndPoint}", options.AccountFile, Task.Run(() => Start(options, door, now, ring)));
        }
        catch (SocketException fault)
        {
            return new($"http://{address}", options.AccountFile, Task.FromException<(DateTime?, Func<Task>)>(new StartFault(StartFaultKind.Unreachable, $"{address}", fault.Message)));
        }
    }

    /// <summary>Ends when the server answers. Tells what <see cref="AccountStore.RestoredFrom"/> says.</summary>
    /// <exception cref="StartFault">The player can do something about it.</exception>
    public async Task<DateTime?> WaitForStart() => (await starting).RestoredFrom;

    /// <summary>A server that never came has nothing to end.</summary>
    public async ValueTask DisposeAsync()
    {
        await ((Task)starting).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        if (starting.IsCompletedSuccessfully)
            await starting.Result.Stop();
    }

    static async Task<(DateTime?, Func<Task>)> Start(ServerOptions options, Socket door, Func<DateTime> now, Func<string, Task<string>>? ring)
    {
        try
        {
            await Knock(door.LocalEndPoint!);
            var here = typeof(EmbeddedServer).Assembly;
            var folder = Path.GetDirectoryName(here.Location)!;

            // Machine code that lies in a library serves one copy of it only, so a published game has a second file for this one.
            var apart = _rested.TryTake(out var rested) ? rested : new Apart(Path.Combine(folder, "apart") is var second && Directory.Exists(second) ? second : folder);
            var entry = apart.LoadFromAssemblyName(here.GetName()).GetType(typeof(EmbeddedServer).FullName!)!
                .GetMethod(nameof(Open), BindingFlags.Static | BindingFlags.NonPublic)!;

            var (restoredFrom, stop, fault) = await (Task<(DateTime?, Func<Task>, string[])>)entry.Invoke(null, [options.ToArguments(), door, now, ring, Account.FindsLostChanges])!;
            if (fault is [var kind, var file, var why])
                throw new StartFault(Enum.Parse<StartFaultKind>(kind), file, why);
            return (restoredFrom, async () =>
            {
                await stop();
                _rested.Add(apart);
            });
        }
        catch
        {
            // Nobody shall wait in line for a server that never comes.
            door.Dispose();
            throw;
        }
    }

    /// <summary>A firewall may keep the game from its own server. Else nobody would ever say why there is no connection.</summary>
    static async Task Knock(EndPoint door)
    {
        using var visitor = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            await visitor.ConnectAsync(door).WaitAsync(TimeSpan.FromSeconds(5));
        }
        catch (Exception fault) when (fault is SocketException or TimeoutException)
        {
            throw new StartFault(StartFaultKind.Unreachable, $"{door}", fault.Message);
        }
    }

    /// <summary>Runs in the copy. Only types that both sides share may pass, so a fault comes in pieces.</summary>
    static async Task<(DateTime? RestoredFrom, Func<Task> Stop, string[] Fault)> Open(string[] arguments, Socket door, Func<DateTime> now, Func<string, Task<string>>? ring, bool findsLostChanges)
    {
        (Account.FindsLostChanges, TableFiles.StayAsRead) = (findsLostChanges, true);
        try
        {
            var server = await LocalServer.Start(ServerOptions.Read(arguments), new GameDate(now), door);
            server.Game.Accounts.Ring = new(ring);
            return (server.Game.Accounts.RestoredFrom, async () =>
            {
                await server.DisposeAsync();

                // The next server in this copy fills the same tables.
                await server.Game.Reading.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            }, []);
        }
        catch (StartFault fault)
        {
            return (null, () => Task.CompletedTask, [$"{fault.Kind}", fault.File, fault.Why]);
        }
    }

    internal sealed class GameDate(Func<DateTime> now) : TimeProvider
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
