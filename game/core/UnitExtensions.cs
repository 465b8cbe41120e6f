using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Game.Core;

/// <summary>This machine's own addresses. A failure is told in the text, since the server's log wants to know.</summary>
public static partial class UnitExtensions
{
    /// <summary>Where the network has to say who this machine is, and does not answer, the system asks for ten seconds. The game goes on without it.</summary>
    static readonly TimeSpan _patience = TimeSpan.FromSeconds(0.1);

    public static string GetLocalIPAddress_UseDnsHost() => Try(
        nameof(GetLocalIPAddress_UseDnsHost), () => Dns.GetHostAddresses(Dns.GetHostName()));

    public static string GetLocalIPAddress_UseNetworkInterface() => Try(
        nameof(GetLocalIPAddress_UseNetworkInterface),
        () => NetworkInterface.GetAllNetworkInterfaces()
            .Where(i => i.OperationalStatus == OperationalStatus.Up)
            .SelectMany(i => i.GetIPProperties().UnicastAddresses)
            .Select(a => a.Address));

    static string Try(string name, Func<IEnumerable<IPAddress>> addresses)
    {
        try
        {
            return Task.Run(addresses).WaitAsync(_patience).GetAwaiter().GetResult().FirstOrDefault(a => a.AddressFamily == AddressFamily.InterNetwork)?.ToString() ?? "";
        }
        catch (Exception e)
        {
            return $"Fail {name} : {e.Message}";
        }
    }
}
