using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Engine.Tests;

/// <summary>Web pages inside the game.</summary>
public sealed class PageTests
{
    [TestCase("<h1>News</h1>From <b>Monday</b>\n   on<p>More</p>", "Heading:News|Text:From [b]Monday[/b] on|Text:More")]
    [TestCase("<script>alert(1)</script><style>p{}</style><p>a<br>b</p><hr>", "Text:a\nb|Line:")]
    [TestCase("<ul><li>One<ol><li>Two</li><li><p>Three</p></li></ol></li></ul>", "Item:• One|Item:1. Two|Item:2. Three")]
    [TestCase("<a href='rules?a=[1]'>Rules</a> [b]", "Text:[url=http://game/news/rules?a=%5B1%5D][u]Rules[/u][/url] [\u200Bb]")]
    [TestCase("<table><tr><th>Rank</th><td>1 <i>st</i></td></tr></table>", "Row:[b]Rank[/b];1 [i]st[/i]")]
    [TestCase("<p><img src='/a.png'></p><img><p> </p>", "Picture:http://game/a.png")]
    public void APageIsReadAsBlocks(string html, string expected)
    {
        var blocks = PageBlock.Read(html, new("http://game/news/"));
        Assert.That(string.Join('|', blocks.Select(b => $"{b.kind}:{b.text}{b.address}{string.Join(';', b.cells ?? [])}")), Is.EqualTo(expected));
    }

    [Test]
    public void AViewGoesBackAndTellsTheGame()
    {
        using var loop = new TestLoop();
        using var server = new PageServer();
        var page = new SceneObject().Add<PageView>();
        var heard = new List<string>();
        page.onFinished += (status, url) => heard.Add($"{status} {new Uri(url).AbsolutePath}");
        page.onMessage += (scheme, path, arguments) => heard.Add($"{scheme} {path} {arguments["id"]}");

        foreach (var address in new[] { server.home + "first", server.home + "missing", server.home + "deep", server.home + "long", "game://shop/gold?id=7%2B1", "file:///etc/passwd" })
        {
            var before = heard.Count;
            page.Load(address);
            server.Wait(loop, () => heard.Count > before || address[0] == 'f');
        }
        page.GoBack();
        server.Wait(loop, () => heard.Count == 6);

        Assert.That(heard, Is.EqualTo(new[] { "200 /first", "404 /missing", "503 /deep", "503 /long", "game shop/gold 7+1", "200 /first" }));
        Assert.That(page.canGoBack, Is.False);
    }

    /// <summary>Some hundred bytes can ask for more memory than there is, and it would be missed only when the picture is drawn.</summary>
    [TestCase(4000, ExpectedResult = true), TestCase(30_000, ExpectedResult = false)]
    public bool APictureHasAGreatestSize(int side)
    {
        var file = new byte[54];
        "BM"u8.CopyTo(file);
        foreach (var (place, number) in new[] { (10, 54), (14, 40), (26, 1), (28, 24) })
            file[place] = (byte)number;
        foreach (var place in new[] { 18, 22 })
            BitConverter.TryWriteBytes(file.AsSpan(place), side);
        return Texture.Decode(file) != null;
    }

    /// <summary>Answers every path, but "missing" with an error, and two with pages that nobody could show.</summary>
    sealed class PageServer : IDisposable
    {
        readonly HttpListener _listener = new();

        public PageServer()
        {
            using (var probe = new TcpListener(IPAddress.Loopback, 0))
            {
                probe.Start();
                home = $"http://127.0.0.1:{((IPEndPoint)probe.LocalEndpoint).Port}/";
            }
            _listener.Prefixes.Add(home);
            _listener.Start();
            _ = Answer();
        }

        public string home { get; }

        public void Wait(TestLoop loop, Func<bool> isDone)
        {
            for (var i = 0; i < 500 && !isDone(); i++)
            {
                loop.Step();
                Thread.Sleep(10);
            }
        }

        public void Dispose() => _listener.Close();

        async Task Answer()
        {
            try
            {
                while (true)
                {
                    var request = await _listener.GetContextAsync();
                    request.Response.StatusCode = request.Request.RawUrl == "/missing" ? 404 : 200;
                    request.Response.Close(Encoding.ASCII.GetBytes(request.Request.RawUrl switch
                    {
                        "/deep" => string.Concat(Enumerable.Repeat("<div>", 200_000)),
                        "/long" => string.Concat(Enumerable.Repeat("<p>x", 100_000)),
                        _ => "<p>Hello</p>",
                    }), true);
                }
            }
            catch (Exception e) when (e is HttpListenerException or ObjectDisposedException)
            {
                // The test is over.
            }
        }
    }
}
