/*
 * Compares a request of the game's client to a local server with a bare POST to an echo. The
 * constructor starts the server, points the client at it, logs in a guest and asks once; the JSON
 * of that answer becomes the text that Bare sends. Server, client and echo all run in this
 * process, and the client gets its answers only while Wait steps the loop.
 */
using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Logging;

namespace Bench;

/// <summary>One request through client, wire and server, against an echo of JSON texts as long over the same HTTP stack.</summary>
public sealed class RequestMeasurement : IMeasurement
{
    readonly string _folder = Directory.CreateTempSubdirectory("bench-").FullName;
    readonly GameLoop _loop;
    readonly LocalServer _server;
    readonly WebApplication _echo;
    readonly HttpClient _client = new(WebLine.Open());
    readonly string _text;

    public RequestMeasurement()
    {
        _server = LocalServer.Start(new ServerOptions(_folder)).Result;
        _loop = new GameLoop(new LoopOptions { userFolder = _folder, cacheFolder = _folder });
        Configuration.Instance.SetServerUrl(_server.Url);
        // The login comes before the first Ask, which requests the data of this user.
        Wait<bool>(done => GameService.Login(PlatformType.GUEST, result => done(result.isSuccess)));
        _text = Ask().ToJson();

        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        // Port 0 lets the system choose a free one, so Bare reads the real address from Urls after
        // the start.
        builder.WebHost.UseUrls("http://127.0.0.1:0");
        _echo = builder.Build();
        _echo.MapPost("/", async (HttpContext context) =>
        {
            // The echo parses the body instead of just passing on bytes, so both ends of the bare
            // way handle JSON too.
            using var json = await JsonDocument.ParseAsync(context.Request.Body);
            await context.Response.WriteAsync(json.RootElement.GetRawText());
        });
        _echo.StartAsync().Wait();
    }

    public string Name => "a request";

    public double Limit => 2;

    public void Game() => Ask();

    public void Bare()
    {
        using var answer = _client.PostAsync(_echo.Urls.First(), new StringContent(_text, Encoding.UTF8)).Result;
        using var json = JsonDocument.Parse(answer.Content.ReadAsByteArrayAsync().Result);
    }

    public void Dispose()
    {
        _loop.Dispose();
        _server.DisposeAsync().AsTask().Wait();
        _echo.DisposeAsync().AsTask().Wait();
        _client.Dispose();
        // Comes last, because the loop and the server were both given this folder.
        Directory.Delete(_folder, recursive: true);
    }

    JsonData Ask() => Wait<JsonData>(done =>
        QuorinsKitController.Instance.SendPacket(ZRServiceAddress.url_requestDownloadUserData, null, (_, _, answer) => done(answer!)));

    /// <summary>Steps the loop without waiting until the answer is there.</summary>
    T Wait<T>(Action<Action<T>> request)
    {
        // The callback writes these two locals. If it is called during the request itself, the
        // loop below does not run at all.
        var (isDone, answer) = (false, default(T)!);
        request(value => (isDone, answer) = (true, value));
        // A step of 0 lets the client work without moving game time on, and Yield offers the
        // processor to other threads, such as those of the server.
        for (; !isDone; Thread.Yield())
            _loop.Step(0);

        return answer;
    }
}
