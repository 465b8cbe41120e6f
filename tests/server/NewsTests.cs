namespace Server.Tests;

public sealed class NewsTests
{
    [Test]
    public void EverybodyHearsOfRareGearOnly()
    {
        var (news, now) = (new GameNews(), new DateTime(2026, 6, 1));
        using var accounts = new AccountStore(":memory:");
        var lucky = accounts.Create();

        news.Tell(lucky, eSystemMessageType.TIMEBOX_GET_ITEM, 1, [new(RewardTypes.REWARD_ITEM, TestTables.PlainGear, 1), new(RewardTypes.REWARD_ITEM, TestTables.RareGear, 1)], now);

        Assert.That(news.Latest(accounts.People, now).MessageList.Select(message => message.GearItem!.id), Is.EqualTo(new[] { TestTables.RareGear }));
    }

    /// <summary>Also when the server runs on from one week into the next.</summary>
    [Test]
    public void EachWeekBringsNews()
    {
        var folder = Directory.CreateTempSubdirectory();
        using var accounts = new AccountStore(":memory:") { Now = new(2026, 6, 3, 12, 0, 0, DateTimeKind.Utc) };
        var (written, page) = Read();
        accounts.Now = accounts.Now.AddDays(7);
        var (writtenNext, nextPage) = Read();
        Assert.That(writtenNext - written, Is.EqualTo(TimeSpan.FromDays(7).TotalSeconds));
        Assert.That(nextPage, Is.Not.EqualTo(page));
        folder.Delete(recursive: true);

        (long, string) Read() => (NoticeBoard.NewestOf(accounts, new(folder.FullName)), NoticeBoard.Write(accounts, "en"));
    }

    /// <summary>What whoever runs the server writes is newer than the week's news, and can't bring anything but words onto the page.</summary>
    [Test]
    public void AnUrgentNoticeComesFirst()
    {
        var folder = Directory.CreateTempSubdirectory();
        using var accounts = new AccountStore(":memory:") { Now = new(2026, 6, 3, 12, 0, 0, DateTimeKind.Utc) };
        var options = new ServerOptions(folder.FullName);
        var weekly = NoticeBoard.NewestOf(accounts, options);
        Assert.That((NoticeBoard.IsUrgent(options), DateTimeOffset.FromUnixTimeSeconds(weekly).UtcDateTime), Is.EqualTo((false, new DateTime(2026, 6, 1))));

        File.WriteAllText(options.NoticeFile, "Moving day\n\nNobody <script>fights</script> for an hour.\n");

        Assert.That(NoticeBoard.IsUrgent(options) && NoticeBoard.NewestOf(accounts, options) > weekly);
        Assert.That(NoticeBoard.WriteUrgent(options), Is.EqualTo("<h1>Moving day</h1>\n<p>Nobody &lt;script&gt;fights&lt;/script&gt; for an hour.</p>\n"));

        var monthAgo = DateTime.UtcNow.AddDays(-30);
        File.SetLastWriteTimeUtc(options.NoticeFile, monthAgo);
        Assert.That(NoticeBoard.UrgentOf(options), Is.EqualTo(new DateTimeOffset(monthAgo).ToUnixTimeSeconds()), "an old notice opens again with each week's news");
        folder.Delete(recursive: true);
    }

    /// <summary>For Halloween, and around the turn of the year.</summary>
    [TestCase(10, 23, 0)]
    [TestCase(10, 24, 2)]
    [TestCase(11, 1, 2)]
    [TestCase(11, 2, 0)]
    [TestCase(12, 9, 0)]
    [TestCase(12, 10, 1)]
    [TestCase(1, 6, 1)]
    [TestCase(1, 7, 0)]
    public void TheTownDressesUp(int month, int day, int dress)
    {
        using var server = new TestServer();
        server.Now = new(server.Now.Year + 1, month, day, 12, 0, 0, TimeSpan.Zero);
        server.Begin();
        Assert.That((int)server.Send("Game/requestGameData")["BG_SEASON_KEY"], Is.EqualTo(dress));
    }
}
