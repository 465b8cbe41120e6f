namespace Rules.Tests.Match;

public sealed class MatchLogTests
{
    /// <summary>How it ended stays; of the player it says what is true now: under a shield nobody pays him back.</summary>
    [Test]
    public void AnOldMatchLearnsWhatHasBecomeOfThePlayer()
    {
        var (old, today) = (new DateTime(2027, 1, 1), new DateTime(2027, 2, 1));
        var match = new MatchLogItem { MODE_TYPE = eModeType.CHALLENGE_MODE, WIN = true, MemberName = "Ben", goldProtectDate = old, SuperProtectDate = old };

        match.TrySyncMatchLog(new() { MemberName = "Benno", Country = "DE", Profile_ImgURL = "a", IsVisibleProfile = true, goldProtectDate = today, SuperProtectDate = today.AddDays(1) });

        Assert.That((match.WIN, match.MemberName, match.Country, match.Profile_ImgURL, match.IsVisibleProfile), Is.EqualTo((true, "Benno", "DE", "a", true)));
        Assert.That((match.goldProtectDate, match.ProtectedUntil), Is.EqualTo((today, today.AddDays(1))));
    }
}
