using System.IO.Compression;
using System.Text;

namespace Server.Tests;

/// <summary>A server without HTTP, with a folder and a clock of its own, and a client that keeps its session.</summary>
sealed class TestServer : TimeProvider, IDisposable
{
    GameServer server;
    long session, member, seq;

    public TestServer() => server = new(new ServerOptions(Folder), this);

    public string Folder { get; } = Directory.CreateTempSubdirectory("server-test").FullName;
    public DateTimeOffset Now { get; set; } = new(2025, 3, 1, 12, 0, 0, TimeSpan.Zero);
    public PlatformInfo Guest { get; } = new() { PlatformId = Guid.NewGuid().ToString("N") };
    public long Member => member;

    public override DateTimeOffset GetUtcNow() => Now;

    /// <summary>Logs in as the guest, who is new at the first time.</summary>
    public JsonData Login(PlatformInfo? user = null)
    {
        user ??= Guest;
        session = member = 0;
        var answer = Send("GameAuth/Login", ("LOGIN_PARAM", new LoginParam { PlatformInfo = user, Nation = "DE" }));
        if ((int)answer["RESULT"] != 0)
            return answer;

        (session, member) = ((long)answer["SESSION_KEY"], (long)answer["MEMBER_IDX"]);
        if (answer["GUEST_TOKEN"] is { } token)
            user.PlatformToken = (string)token;

        return answer;
    }

    /// <summary>Sends a request with the session of the last login.</summary>
    public JsonData Send(string path, params (string Key, object Value)[] body)
    {
        var answer = SendAs(session, member, seq, path, body);
        seq = answer["SEQ"] is { } next ? (long)next : seq;
        return answer;
    }

    /// <summary>Sends the last request once more, as the client does when no answer came.</summary>
    public JsonData Resend(string path, params (string Key, object Value)[] body) => SendAs(session, member, seq - 1, path, body);

    public JsonData SendAs(long session, long member, long seq, string path, params (string Key, object Value)[] body)
    {
        var all = body.ToDictionary(pair => pair.Key, pair => pair.Value);
        (all["SESSION_KEY"], all["MEMBER_IDX"], all["SEQ"]) = (session, member, seq);
        return Unpack(server.Answer(path, Pack(JsonMapper.ToJson(all))));
    }

    public JsonData SendRaw(string path, byte[] body) => Unpack(server.Answer(path, body));

    public void Restart()
    {
        server.Dispose();
        server = new(new ServerOptions(Folder), this);
    }

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(Folder, true);
    }

    public static byte[] Pack(string text)
    {
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionMode.Compress))
            gzip.Write(Encoding.UTF8.GetBytes(text));

        return packed.ToArray();
    }

    static JsonData Unpack(byte[] packed)
    {
        using var reader = new StreamReader(new GZipStream(new MemoryStream(packed), CompressionMode.Decompress));
        return JsonMapper.ToObject(reader.ReadToEnd())!;
    }
}
