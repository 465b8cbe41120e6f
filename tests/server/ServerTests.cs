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

    [TearDown]
    public void EndGame() => _server.Dispose();
}
