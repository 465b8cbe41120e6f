namespace Server.Tests;

public sealed class SwitchTests
{
    [Test]
    public void PartsOfTheGameCanBeClosedWhileTheServerRuns()
    {
        using var server = new TestServer();
        server.Begin();
        Assert.That(server.Send("Game/requestGameData").ContainsKey("GYM_ON"), Is.False, "silence means open");

        File.WriteAllText(server.Options.ClosedFile, "GYM_ON\n\nRESULT\n");
        var answer = server.Send("Game/requestGameData");
        Assert.That(((bool)answer["GYM_ON"]!, (int)answer["RESULT"]!), Is.EqualTo((false, 0)), "only switches are told");
    }
}
