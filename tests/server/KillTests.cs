using System.Diagnostics;
using System.Net.Http;

namespace Server.Tests;

/// <summary>The server is killed while a player buys. Money and goods must agree afterwards, and nothing may be paid twice.</summary>
public sealed class KillTests
{
    [TestCase(5)]
    [TestCase(100, Explicit = true, Reason = "takes minutes")]
    public void MoneyAndGoodsAgreeWheneverTheServerDies(int kills)
    {
        var folder = Directory.CreateTempSubdirectory("server-test");
        var random = new Random(kills);
        var player = new HttpPlayer();
        var bought = 0;

        for (var life = 0; life <= kills; life++)
        {
            using var process = Start(folder.FullName, out player.Url);
            try
            {
                if (life == 0)
                    player.Begin();
                else
                {
                    // The purchase that got no answer is asked for again.
                    Assert.That((int)PurchaseTests.Buy(player, TestTables.Plaster)["RESULT"], Is.Zero);
                    bought++;
                    Assert.That(PurchaseTests.Count(player, TestTables.PlasterItem), Is.EqualTo((TestTables.StartGold - bought, bought)),
                        $"after {life} kills");
                }

                var death = Task.Delay(random.Next(30)).ContinueWith(_ => process.Kill());
                while (TryBuy(player))
                    bought++;

                death.GetAwaiter().GetResult();
            }
            finally
            {
                process.Kill();
                process.WaitForExit();
            }
        }

        folder.Delete(true);
    }

    static bool TryBuy(TestPlayer player)
    {
        try
        {
            PurchaseTests.Buy(player, TestTables.Plaster);
            return true;
        }
        catch (HttpRequestException)
        {
            return false;
        }
    }

    static Process Start(string data, out string url)
    {
        string[] arguments = [typeof(LocalServer).Assembly.Location, "--data", data, "--port", "0", "--tables", TestTables.Folder];
        var process = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        url = process.StandardOutput.ReadLine()?.Split(' ').FirstOrDefault(word => word.StartsWith("http://", StringComparison.Ordinal))
            ?? throw new InvalidOperationException("The server did not start");
        return process;
    }

    sealed class HttpPlayer : TestPlayer
    {
        readonly HttpClient client = new();

        public string Url = "";

        protected override byte[] Post(string path, byte[] body)
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, $"{Url}/{path}") { Content = new ByteArrayContent(body) };
            using var answer = client.Send(request);
            using var bytes = new MemoryStream();
            answer.Content.CopyTo(bytes, null, default);
            return bytes.ToArray();
        }
    }
}
