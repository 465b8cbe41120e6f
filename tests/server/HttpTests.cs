using System.Net.Http;

namespace Server.Tests;

public sealed class HttpTests
{
    /// <summary>The game and its server share a process, but not the tables.</summary>
    [Test]
    public async Task AServerInsideTheGameKeepsToItself()
    {
        var folder = Directory.CreateTempSubdirectory("server-test");
        await using (var server = await EmbeddedServer.Start(new(folder.FullName)))
        {
            using var client = new HttpClient();
            using var body = new ByteArrayContent(TestPlayer.Pack("{}"));
            using var answer = await client.PostAsync($"{server.Url}/Game/requestGameData", body);
            Assert.That((int)answer.StatusCode, Is.EqualTo(200));

            var ours = typeof(JsonData).Assembly;
            Assert.That(AppDomain.CurrentDomain.GetAssemblies().Any(other => other != ours && other.FullName == ours.FullName));
        }

        folder.Delete(true);
    }
}
