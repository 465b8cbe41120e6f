namespace Game.Tests.App;

/// <summary>At midnight all programs that run want to know the new day.</summary>
public sealed class NewDayTests
{
    [Test]
    public void AThousandPlayersAskOneAfterAnother()
    {
        var turns = Enumerable.Range(1, 1000).Select(member => Enumerable.Range(0, 121).First(second => GameManager.HasTurn(member, second, idle: 1000))).ToList();
        Assert.That(turns.GroupBy(second => second).Max(players => players.Count()), Is.LessThanOrEqualTo(10));
        Assert.That(GameManager.HasTurn(1, 1, idle: 1000), "friends among themselves hardly wait");
    }

    [TestCase(3, true)]
    [TestCase(30, false)]
    public void WhoeverPressesSomethingNeedsNoTurn(double idle, bool expected) => Assert.That(GameManager.HasTurn(500, 20, idle), Is.EqualTo(expected));
}
