using System.Diagnostics;

namespace Bench;

/// <summary>Each answer comes as late as from another continent. Tells how long that takes, whatever this machine does meanwhile.</summary>
sealed class FarServer() : DelegatingHandler(WebLine.Open())
{
    static readonly TimeSpan _delay = TimeSpan.FromMilliseconds(300);

    readonly Lock _key = new();
    readonly List<long> _questions = [];

    /// <summary>Seconds of a while in which an answer was on its way. Several at once count once.</summary>
    public double Waited(long from, long to)
    {
        var (waited, seen) = (0L, from);
        lock (_key)
            foreach (var question in _questions)
            {
                var answer = question + (long)(_delay.TotalSeconds * Stopwatch.Frequency);
                waited += Math.Max(0, Math.Min(answer, to) - Math.Max(question, seen));
                seen = Math.Max(seen, answer);
            }
        return (double)waited / Stopwatch.Frequency;
    }

    public double Time(Action way)
    {
        var begin = Stopwatch.GetTimestamp();
        way();
        return Waited(begin, Stopwatch.GetTimestamp());
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken end)
    {
        lock (_key)
            _questions.Add(Stopwatch.GetTimestamp());
        await Task.Delay(_delay, end);
        return await base.SendAsync(request, end);
    }
}
