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
}
