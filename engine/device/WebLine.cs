using System.Net;

namespace Engine;

/// <summary>The way to all servers. The one on this machine is reached directly; for others the player's system says whether a proxy stands between.</summary>
public static class WebLine
{
#pragma warning disable RS0030 // Everybody else comes here.
    public static SocketsHttpHandler Open() => new() { Proxy = new ForOthers(), UseCookies = false };
#pragma warning restore RS0030

    /// <summary>No list of exceptions is asked: many leave this machine out, and Windows takes its time to look for a proxy.</summary>
    sealed class ForOthers : IWebProxy
    {
        public ICredentials? Credentials { get => HttpClient.DefaultProxy.Credentials; set => throw new NotSupportedException(); }

        public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);

        public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);
    }
}
