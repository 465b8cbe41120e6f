using Engine;

namespace Desktop;

/// <summary>The program after its start: the world, and the server that it brought along.</summary>
public sealed class RunningGame(GameLoop loop, EmbeddedServer? server) : IDisposable
{
    public GameLoop Loop { get; } = loop;
    public bool HasServer => server != null;

    public void Dispose()
    {
        Loop.Dispose();
        server?.DisposeAsync().AsTask().GetAwaiter().GetResult();
    }
}

/// <summary>The options can't be followed; the message is one sentence for whoever typed them.</summary>
public sealed class PlayRefusal(string message) : Exception(message);
