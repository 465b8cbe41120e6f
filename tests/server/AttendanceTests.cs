namespace Server.Tests;

public sealed class AttendanceTests
{
    [Test]
    public void EachDayAfterTheFirstBringsOneGift()
    {
        using var server = new TestServer();
        server.Begin();
        Assert.That(Visit(server), Is.EqualTo((0, 0, 0)), "the first day has enough that is new");

        server.Now += TimeSpan.FromDays(1);
        Assert.That(Visit(server), Is.EqualTo((1, 1, 1)));
        Assert.That(Visit(server), Is.EqualTo((0, 1, 1)), "the same day counts once");

        for (var day = 2; day <= 7; day++)
        {
            server.Now += TimeSpan.FromDays(2);
            server.Login();
            Assert.That(Visit(server).Today, Is.EqualTo(day));
        }
        Assert.That(Visit(server), Is.EqualTo((0, 7, 8)), "the last day brings two");

        server.Now += TimeSpan.FromDays(1);
        server.Login();
        Assert.That(Visit(server).Done, Is.EqualTo(1), "and then it begins anew");
    }

    /// <summary>Today's gift, the days that are done, and the letters with gifts.</summary>
    static (int Today, int Done, int Letters) Visit(TestServer server)
    {
        var state = server.Send("Game/requestGameData").ToObject<List<GameEventAttendReward>>("GAME_EVENT_ATTEND_REWARD")![0];
        var letters = server.Send("Mail/DownloadMailList").ToObject<List<MailData>>("MAIL_ARRAY")!;
        return (state.reward_day, state.days.Count, letters.Count(letter => letter.MailContent.StartsWith("Mail_Attendance", StringComparison.Ordinal)));
    }
}
