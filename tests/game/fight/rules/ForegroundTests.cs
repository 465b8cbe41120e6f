/*
 * Counts the requests a dead connection draws in 20 seconds of ring time, with a handler that
 * fails them in place of the network.
 */
namespace Game.Tests.Fight.Rules;

/// <summary>A game that comes back asks the maker's service, and never often.</summary>
public sealed class ForegroundTests
{
    [Test]
    public void NobodyAnswersSoItAsksEverMoreRarely()
    {
        var line = new DeadLine();
        WebCall.Use(line);
        using var ring = new TestRing();
        Configuration.Instance.usePKQ = true;
        try
        {
            GameManager.instance.CheckGameStatus();
            for (var second = 0; second < 20; second++)
            {
                // Waits up to five real seconds for open requests to end before the ring's clock
                // moves on.
                Assert.That(() => WebCall.running, Is.Zero.After(5000, 1));
                ring.Run(1);
            }

            // The waits add up to 15 seconds, so five rounds of two calls make 10.
            Assert.That(line.calls, Is.InRange(8, 10), "at once, then after 1, 2, 4 and 8 seconds, each time at both addresses");
        }
        finally
        {
            Configuration.Instance.usePKQ = false;
        }
    }

    sealed class DeadLine : HttpMessageHandler
    {
        public int calls { get; private set; }

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken end)
        {
            calls++;
            throw new HttpRequestException("The line is dead.");
        }
    }
}
