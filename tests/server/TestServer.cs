namespace Server.Tests;

/// <summary>A server without HTTP, with a folder and a clock of its own, and its player.</summary>
sealed class TestServer : TestPlayer, IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("server-test").FullName;
    readonly TestClock clock = new();

    GameServer server;

    public TestServer() => server = Start();

    public DateTimeOffset Now
    {
        get => clock.Now;
        set => clock.Now = value;
    }

    public ServerOptions Options => new(folder);

    public void Restart()
    {
        server.Dispose();
        server = Start();
    }

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>For players beside the server's own.</summary>
    public byte[] Answer(string path, byte[] body) => server.Answer(path, body);

    protected override byte[] Post(string path, byte[] body) => Answer(path, body);

    GameServer Start() => new(Options, clock);

    sealed class TestClock : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2025, 3, 1, 12, 0, 0, TimeSpan.Zero);

        public override DateTimeOffset GetUtcNow() => Now;
    }
}
