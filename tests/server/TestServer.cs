namespace Server.Tests;

/// <summary>A server without HTTP, with a folder and a clock of its own, and its player.</summary>
sealed class TestServer : TestPlayer, IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("server-test").FullName;
    readonly TestClock clock = new();
    readonly Listener listener = new();

    GameServer server;

    public TestServer() => server = Start();

    public DateTimeOffset Now
    {
        get => clock.Now;
        set => clock.Now = value;
    }

    /// <summary>What a clock shows that nobody can put back.</summary>
    public TimeSpan Running
    {
        get => clock.Running;
        set => clock.Running = value;
    }

    public ServerOptions Options => new(folder, TableFolder: TableFolder, Service: Service, Seed: 1, OwnerKey: OwnerKey);

    /// <summary>Counts from the next start on.</summary>
    public ServiceState Service { get; set; }

    /// <summary>Counts from the next start on.</summary>
    public string? OwnerKey { get; set; }

    /// <summary>For tests that ask of the files; the tables themselves are always read. Counts from the next start on.</summary>
    public string? TableFolder { get; set; }

    public DateTime? RestoredFrom => server.Accounts.RestoredFrom;

    /// <summary>What players did since the last look.</summary>
    public List<(Deed Deed, long Amount, int Detail)> Deeds
    {
        get
        {
            List<(Deed, long, int)> heard = [.. listener.Heard];
            listener.Heard.Clear();
            return heard;
        }
    }

    /// <summary>What the server keeps of its player.</summary>
    public Account Account => server.Accounts.Find(Member)!;

    /// <summary>Changes what the server keeps of its player, so that it outlasts a request that is refused.</summary>
    public void Change(Action<Account> change) => server.Accounts.InTransaction(() =>
    {
        change(Account);
        return true;
    });

    /// <summary>How much came with each letter of a text.</summary>
    /// <param name="to">None: the server's own player.</param>
    public int[] GiftsOf(string text, TestPlayer? to = null) =>
        [.. server.Accounts.Find((to ?? this).Member)!.Get<LetterBox>().Letters.Where(letter => letter.MailContent == text).Select(letter => letter.RewardItemValue)];

    /// <summary>The records that hold a text, whoever has them.</summary>
    public List<string> RecordsWith(string text) => server.Accounts.Read("select name from records where instr(data, $text)", row => row.GetString(0), ("$text", text));

    /// <summary>The disk has no room for a further page, or has some again.</summary>
    public void LimitSpace(bool full) => server.Accounts.Run($"pragma max_page_count = {(full ? 1 : 1_000_000)}");

    public void Stop() => server.Dispose();

    public void Restart()
    {
        Stop();
        server = Start();
    }

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>Sends the start of a match, and lets its first half minute pass. False when it was refused.</summary>
    public bool StartMatch(string path, params (string Key, object Value)[] body)
    {
        if ((int)Send(path, body)["RESULT"] != 0)
            return false;
        Now += TimeSpan.FromSeconds(30);
        return true;
    }

    /// <summary>For players beside the server's own.</summary>
    public byte[] Answer(string path, byte[] body) => server.Answer(path, body);

    protected override byte[] Post(string path, byte[] body) => Answer(path, body);

    GameServer Start() => new(Options, clock, listener);

    sealed class Listener : IHearsDeeds
    {
        public List<(Deed, long, int)> Heard { get; } = [];

        public void Hear(Account account, Deed deed, long amount, int detail) => Heard.Add((deed, amount, detail));
    }

    /// <summary>A Monday.</summary>
    sealed class TestClock : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2026, 6, 1, 12, 0, 0, TimeSpan.Zero);

        public TimeSpan Running { get; set; }

        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        public override DateTimeOffset GetUtcNow() => Now;

        public override long GetTimestamp() => Running.Ticks;
    }
}
