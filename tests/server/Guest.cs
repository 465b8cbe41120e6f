namespace Server.Tests;

/// <summary>Another player on the same server.</summary>
sealed class Guest(TestServer server) : TestPlayer
{
    protected override byte[] Post(string path, byte[] body) => server.Answer(path, body);
}
