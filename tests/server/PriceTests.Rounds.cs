namespace Server.Tests;

/// <summary>What comes more than once, or in several kinds: the next level, the next term, each gift of each pass, and all that can be used.</summary>
public sealed partial class PriceTests
{
    /// <summary>It fills him up, and whoever has more keeps it. Several may come at once.</summary>
    [Test]
    public void ANewLevelTakesNothing([Values(0, 500)] int energy, [Values(1, 3)] int levels)
    {
        _server.Change(account =>
        {
            (account.Change<ProfileData>().Level, account.Change<ProfileData>().Exp) = (5, 0);
            (account.Change<ProfileData>().Stamina, account.Change<ProfileData>().StaminaUpdateTime) = (energy, account.Now);
        });
        var before = Owned();
        _server.Change(account => account.GiveExperience(Enumerable.Range(6, levels).Sum(level => LevelTable.Instance[(short)level]!.requireExp)));
        var filled = energy == 0 ? $"A+{_server.Account.MostStamina()}, " : "";
        Assert.That(Possessions.Changes(before, Owned()), Is.EqualTo($"{filled}S+{Experience.SkillPointsOf(levels)}"));
    }

    /// <summary>He pays once more while it runs, on its last day or long after it, and has not been there meanwhile.</summary>
    [Test]
    public void EachDayThatWasPaidForHasItsLetters([Values(Daily, Daily + 1, Club)] int product, [Values(0, 6, 29, 40)] int away)
    {
        // A month that is paid for at noon touches one day more.
        _server.Now = new(_server.Now.Date.AddDays(1), TimeSpan.Zero);
        var ofOne = Letters();
        Pay(product);
        _server.Now += TimeSpan.FromDays(away);
        _server.Login();
        Assert.That(Letters(), Is.EqualTo(2 * ofOne).And.Positive);

        int Letters()
        {
            Pay(product);
            return Enumerable.Range(0, 62).Sum(_ =>
            {
                Use("Mail/DownloadMailList");
                var letters = _server.GiftsOf("Mail_Term").Length + _server.GiftsOf("Mail_Subscription").Length;
                _server.Change(account => account.Change<LetterBox>().Letters.Clear());
                _server.Now += TimeSpan.FromDays(1);
                return letters;
            });
        }
    }
}
