using Engine.Tests;

namespace Game.Tests.Net;

/// <summary>Each test has a client of its own, on a device that knows nothing of the tests before it.</summary>
public abstract class ClientTests
{
    TestFolder _folder = null!;

    private protected TestClient _client = null!;

    [SetUp]
    public void StartClient()
    {
        XmlUtil.ReleaseTables();
        _client = new((_folder = new()).path);
    }

    [TearDown]
    public void StopClient()
    {
        _client.Dispose();
        _folder.Dispose();
    }

    /// <summary>The player closes the game, and opens it again on the same device.</summary>
    private protected void Restart()
    {
        _client.Dispose();
        _client = new(_folder.path);
    }
}
