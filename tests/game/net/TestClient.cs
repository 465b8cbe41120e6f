using System.IO.Compression;
using Engine.Tests;

namespace Game.Tests.Net;

/// <summary>A client without a window, and a game server that says what the test wants.</summary>
sealed class TestClient : Prompts, IDisposable
{
    readonly TestLoop _loop;

    /// <summary>The same folder again is a later start on the same device.</summary>
    public TestClient(string folder)
    {
        _loop = new TestLoop(new LoopOptions
        {
            userFolder = folder, cacheFolder = folder, device = new Dictionary<string, string> { ["country"] = "DE", ["timeZone"] = "Europe/Berlin" },
        });
        Prompts.current = this;
        WebCall.Use(server);

        // On a busy machine a test may take its time, and no second line shall open for that.
        NetworkSettings.Instance._LongestSilence = 60;
    }

    public ScriptedServer server { get; } = new();

    /// <summary>What the player was shown, newest last.</summary>
    public List<Intent> popups { get; } = [];

    public List<string> errors { get; } = [];

    /// <summary>What they wait for now.</summary>
    public List<IResponse> waiting { get; } = [];

    /// <summary>A sign tells the player that he waits.</summary>
    public bool isWaitShown { get; private set; }

    /// <summary>Lets every answer arrive that the server gave.</summary>
    public void Run()
    {
        Assert.That(() => WebCall.running, Is.EqualTo(server.calls.Count(c => !c.Reply.Task.IsCompleted)).After(5000, 1));
        _loop.Step(frames: 3);
    }

    public override void Add(IResponse item, bool hideUI)
    {
        waiting.Add(item);
        isWaitShown = !hideUI;
    }

    public override void Remove(IResponse item) => waiting.Remove(item);

    public override void ShowCommonPopup(Intent it) => popups.Add(it);

    public override void ShowSystemError(string titleId, string messageId, bool restart) => errors.Add(messageId);

    public override void ShowRequestFailed(QuorinsResult result, OnClickAction? done = null) => errors.Add($"{result.errorCode}");

    public void Press(IntentKey<OnClickAction> button) => popups[^1].Get(button)!.Invoke();

    public void Dispose()
    {
        // Some tests are in a hurry. Those that follow would ask everything twice.
        NetworkSettings.Instance._LongestSilence = 60;

        // The server's time goes with it: the next test may have none.
        CommonUtil.RefreshServerTime(new JsonData { ["SERVER_TIME"] = Clock.utcNow.Ticks });
        _loop.Dispose();
        Prompts.current = new Prompts();
    }
}

/// <summary>Keeps every request until the test answers it.</summary>
sealed class ScriptedServer : HttpMessageHandler
{
    readonly List<Call> _calls = [];

    /// <summary>Answers by path, for requests that the test need not look at.</summary>
    public Func<string, JsonData, string?> onRequest { get; set; } = (_, _) => null;

    public void GrantAll() => onRequest = (_, _) => """{"RESULT":0}""";

    /// <summary>What it keeps for whoever only fetches something.</summary>
    public string document { get; set; } = "";

    /// <summary>The same by its address; none for one that it has not.</summary>
    public Func<Uri, byte[]?> onFetch { get; set; } = _ => null;

    public IReadOnlyList<Call> calls => _calls;

    public Call last => _calls[^1];

    /// <summary>As on the line, but nothing is made smaller that doesn't travel.</summary>
    public static byte[] Pack(string json)
    {
        var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.NoCompression))
            gzip.Write(Encoding.UTF8.GetBytes(json));
        return packed.ToArray();
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken end)
    {
        if (request.Method == HttpMethod.Get && document.Length > 0)
            return new(HttpStatusCode.OK) { Content = new StringContent(document) };
        if (request.Method == HttpMethod.Get && onFetch(request.RequestUri!) is { } found)
            return new(HttpStatusCode.OK) { Content = new ByteArrayContent(found) };

        var body = request.Content!.ReadAsByteArrayAsync(end).Result;
        var call = new Call(request.RequestUri!.AbsolutePath[1..], JsonMapper.ToObject(WWWUtil.Deserialize(body))!, new());
        _calls.Add(call);
        if (onRequest(call.Path, call.Body) is { } answer)
            call.Answer(answer);

        return new HttpResponseMessage(HttpStatusCode.OK) { Content = new ByteArrayContent(await call.Reply.Task.WaitAsync(end)) };
    }

    internal sealed record Call(string Path, JsonData Body, TaskCompletionSource<byte[]> Reply)
    {
        public long sequence => (long)Body["SEQ"];

        public void Answer(string json) => Reply.SetResult(Pack(json));

        public void HangUp() => Reply.SetException(new HttpRequestException("The line is dead."));
    }
}
