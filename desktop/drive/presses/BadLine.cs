using System.Net;
using Engine;

namespace Desktop;

/// <summary>
/// A bad line between the game and its server, by chance that follows a number: requests get lost before the server hears of them, answers after it has acted,
/// or half of one comes, or the page of some gateway.
/// </summary>
sealed class BadLine(int seed) : DelegatingHandler(WebLine.Open())
{
    enum Trouble
    {
        None,
        LostRequest,
        PageForRequest,
        LostAnswer,
        HalfAnswer,
        PageForAnswer,
    }

    /// <summary>Of so many requests one meets it, and so many tries in a row at most.</summary>
    const int OneOf = 6, MostTries = 3;

    readonly Lock _key = new();
    readonly RandomSource _chance = new(seed);
    Trouble _trouble;
    int _left;

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken end)
    {
        var path = request.RequestUri!.AbsolutePath[1..];
        var trouble = request.Method == HttpMethod.Post && !ZRServiceAddress.Background.Contains(path) ? Next() : Trouble.None;
        if (trouble != Trouble.None)
            Console.WriteLine($"    {trouble}: {path}");
        if (trouble == Trouble.LostRequest)
            throw new HttpRequestException("The request got lost.");
        if (trouble == Trouble.PageForRequest)
            return Page();

        var answer = await base.SendAsync(request, end);
        if (trouble == Trouble.None)
            return answer;

        using (answer)
        {
            var bytes = await answer.Content.ReadAsByteArrayAsync(end);
            return trouble switch
            {
                Trouble.LostAnswer => throw new HttpRequestException("The answer got lost."),
                Trouble.HalfAnswer => new(HttpStatusCode.OK) { Content = new ByteArrayContent(bytes[..(bytes.Length / 2)]) },
                _ => Page(),
            };
        }
    }

    static HttpResponseMessage Page() => new(HttpStatusCode.BadGateway) { Content = new StringContent("<html><body><h1>502 Bad Gateway</h1></body></html>") };

    Trouble Next()
    {
        lock (_key)
        {
            if (_left == 0 && _chance.Range(0, OneOf) == 0)
                (_trouble, _left) = ((Trouble)_chance.Range((int)Trouble.LostRequest, (int)Trouble.PageForAnswer + 1), _chance.Range(1, MostTries + 1));
            return _left > 0 && _left-- > 0 ? _trouble : Trouble.None;
        }
    }
}
