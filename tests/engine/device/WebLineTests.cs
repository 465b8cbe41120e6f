using System.Net;

namespace Engine.Tests;

public sealed class WebLineTests
{
    /// <summary>Many lists of exceptions leave this machine out, and the game's own server is on it.</summary>
    [TestCase("http://127.0.0.1:5080/", null)]
    [TestCase("http://localhost:5080/", null)]
    [TestCase("https://pictures.example/a.png", "http://proxy.example:8080/")]
    public void AProxyStandsBeforeOthersOnly(string address, string? expected)
    {
        var before = HttpClient.DefaultProxy;
        HttpClient.DefaultProxy = new WebProxy("http://proxy.example:8080");
        using var line = WebLine.Open();
        var proxy = line.Proxy!.IsBypassed(new(address)) ? null : line.Proxy.GetProxy(new(address));
        HttpClient.DefaultProxy = before;

        Assert.That(proxy?.AbsoluteUri, Is.EqualTo(expected));
    }
}
