using System.Net;
using Engine;

namespace Drive;

/// <summary>Stands between the game and its server, notes what is asked, and lets some requests wait in vain.</summary>
sealed class SilentServer : DelegatingHandler
{
    readonly HashSet<string> _asked = [];

    public SilentServer()
        : base(WebLine.Open()) => WebCall.Use(this);

    int _left;
    bool _keeps;
    (string Path, string Json) _saying;

    /// <summary>The path that gets no answer; empty: none does.</summary>
    public string Silence { get; private set; } = "";

    /// <summary>The server has answered, and the game does not know it.</summary>
    public bool HasKeptAnswer { get; private set; }

    /// <summary>All paths so far, in their order. Files of a kind count as one.</summary>
    public IReadOnlyList<string> Asked
    {
        get
        {
            lock (_asked)
                return [.. _asked];
        }
    }

    /// <param name="times">So often; then the server is back.</param>
    public void KeepSilent(string path, int times) => (Silence, _left, _keeps) = (path, times, false);

    /// <summary>The next one who asks that path hears something else.</summary>
    public void SayOnce(string path, string json) => _saying = (path, json);

    /// <summary>The game never hears the answer to this path.</summary>
    public void KeepAnswer(string path) => (Silence, _keeps, HasKeptAnswer) = (path, true, false);

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        var path = request.RequestUri!.AbsolutePath;
        if (path.EndsWith(".ffs", StringComparison.Ordinal))
            path = path[..path.LastIndexOf('/')];
        lock (_asked)
            _asked.Add(path);
        if (path == _saying.Path)
        {
            _saying.Path = "";
            return new(HttpStatusCode.OK) { Content = new ByteArrayContent(WWWUtil.Serialize(_saying.Json)) };
        }
        if (path == Silence && _keeps)
        {
            (await base.SendAsync(request, cancellationToken)).Dispose();
            HasKeptAnswer = true;
            await Task.Delay(Timeout.Infinite, cancellationToken);
        }
        if (Silence.Length > 0 && path != Silence || Interlocked.Decrement(ref _left) < 0)
            return await base.SendAsync(request, cancellationToken);

        // As if the time had run out.
        throw new OperationCanceledException();
    }

    protected override void Dispose(bool disposing)
    {
        WebCall.Use(null);
        base.Dispose(disposing);
    }
}
