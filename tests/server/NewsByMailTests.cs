using System.Globalization;
using System.Net.Http;

namespace Server.Tests;

/// <summary>News by e-mail has calls of its own beside the game's requests.</summary>
public sealed class NewsByMailTests
{
    const string Mine = "ace@ring.com";

    DirectoryInfo _folder = null!;
    LocalServer _server = null!;
    HttpPlayer _player = null!;
    string _salt = "";
    int _rounds;

    sealed class HttpPlayer(string url) : TestPlayer, IDisposable
    {
        public HttpClient Client { get; } = new OwnClient { BaseAddress = new(url) };

        public void Dispose() => Client.Dispose();

        protected override byte[] Post(string path, byte[] body)
        {
            using var content = new ByteArrayContent(body);
            return Client.PostAsync(path, content).GetAwaiter().GetResult().Content.ReadAsByteArrayAsync().GetAwaiter().GetResult();
        }
    }

    [SetUp]
    public async Task Start()
    {
        _folder = Directory.CreateTempSubdirectory("server-test");
        _server = await LocalServer.Start(new(_folder.FullName, TableFolder: TestTables.Folder));
        _player = new(_server.Url);
        _player.Login();
        var data = _player.Send("Game/requestGameData");
        (_salt, _rounds) = ((string)data["EMAIL_SALT"], (int)data["EMAIL_HASHCOUNT"]);
    }

    [TearDown]
    public async Task Stop()
    {
        _player.Dispose();
        await _server.DisposeAsync();
        _folder.Delete(true);
    }

    [Test]
    public async Task AnAddressStaysUntilItIsTakenBack()
    {
        Assert.That(await Status(), Is.EqualTo((int)MailingCalls.ErrorCode.NOT_REGISTERED));
        Assert.That((await Register($"Ace <{Mine}>"), await Register(Mine), await Status()), Is.EqualTo(((int)MailingCalls.ErrorCode.INVALID_EMAIL, 0, 0)));
        Assert.That((await Call(HttpMethod.Delete, MailingCalls.Unregister), await Status()), Is.EqualTo((0, (int)MailingCalls.ErrorCode.NOT_REGISTERED)));
        Assert.That(_server.Game.Accounts.Find(_player.Member)!.Get<MailAddress>().Address, Is.Empty);
    }

    [Test]
    public async Task NobodyFillsTheListWithAddresses()
    {
        var results = new List<int>();
        for (var times = 0; times < 6; times++)
            results.Add(await Register(Mine));
        Assert.That(results, Is.EqualTo(new[] { 0, 0, 0, 0, 0, (int)MailingCalls.ErrorCode.EXCEED_LIMIT }));
        _server.Game.Change(accounts => accounts.Find(_player.Member)!.Change<MailAddress>().Day = accounts.Now.Date.AddDays(-1));
        Assert.That(await Register(Mine), Is.Zero, "that was yesterday");
    }

    [Test]
    public async Task NobodyElseCanAskOrChangeIt()
    {
        await Register(Mine);
        var (own, other) = (_salt, "of another player");
        _salt = other;
        Assert.That((await Status(), await Call(HttpMethod.Delete, MailingCalls.Unregister)), Is.EqualTo(((int)MailingCalls.ErrorCode.INVALID_TOKEN, (int)MailingCalls.ErrorCode.INVALID_TOKEN)));

        _salt = own;
        Assert.That(await Call(HttpMethod.Get, MailingCalls.Status, age: TimeSpan.FromHours(1)), Is.EqualTo((int)MailingCalls.ErrorCode.INVALID_TIMESTAMP), "a call that somebody has kept");
        Assert.That(await Call(HttpMethod.Delete, MailingCalls.Status), Is.EqualTo((int)MailingCalls.ErrorCode.INVALID_TOKEN), "signed for something else");
        Assert.That(await Status(), Is.Zero);
    }

    Task<int> Status() => Call(HttpMethod.Get, MailingCalls.Status);

    Task<int> Register(string address) => Call(HttpMethod.Post, MailingCalls.Register, address);

    async Task<int> Call(HttpMethod method, string operation, string? address = null, TimeSpan age = default)
    {
        var (usn, time) = ($"{_player.Member}", ((long)(DateTime.UtcNow - age - DateTime.UnixEpoch).TotalMilliseconds).ToString(CultureInfo.InvariantCulture));
        using var request = new HttpRequestMessage(method, address == null ? $"{MailingCalls.Path}/7-{usn}" : MailingCalls.Path);
        if (address != null)
            request.Content = new FormUrlEncodedContent(new Dictionary<string, string> { ["ssn"] = "7", ["usn"] = usn, ["emailAddr"] = address });
        request.Headers.Add("token", MailingCalls.Sign(_salt, _rounds, [.. address == null ? ["7", usn] : (string[])["7", usn, address], time, operation]));
        request.Headers.Add("timestamp", time);
        using var answer = await _player.Client.SendAsync(request);
        return (int)JsonMapper.ToObject(await answer.Content.ReadAsStringAsync())!["returnValue"];
    }
}
