using System.Net;

namespace Engine;

/// <summary>The way to all servers. The one on this machine is reached directly; for others the player's system says whether a proxy stands between.</summary>
public static class WebLine
{
    /// <summary>A new version downloads all its files at once; each line holds two of the handles that a program may have.</summary>
    const int MostLines = 4;

#pragma warning disable RS0030 // Everybody else comes here.
    public static SocketsHttpHandler Open() => new() { Proxy = new ForOthers(), UseCookies = false, MaxConnectionsPerServer = MostLines };
#pragma warning restore RS0030

    /// <summary>No list of exceptions is asked: many leave this machine out, and Windows takes its time to look for a proxy.</summary>
    sealed class ForOthers : IWebProxy
    {
        public ICredentials? Credentials { get => HttpClient.DefaultProxy.Credentials; set => throw new NotSupportedException(); }

        public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);

        public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);
    }
}
