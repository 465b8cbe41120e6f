namespace Server.Tests;

/// <summary>Each test has a server of its own, on which a player has just begun.</summary>
public abstract class ServerTests
{
    private protected TestServer _server = null!;

    [SetUp]
    public void BeginGame()
    {
        _server = new();
        _server.Begin();
    }

    /// <summary>Whatever was tried, all players are left as players are.</summary>
    [TearDown]
    public void EndGame()
    {
        using (_server)
            if (TestContext.CurrentContext.Result.FailCount == 0 && _server.Member != 0)
                Assert.That(_server.Account.Home.Players.SelectMany(player => Belongs.Faults(player).Select(fault => $"{player.Get<ProfileData>().UserName}: {fault}")), Is.Empty);
    }
}
