using System.Net.Sockets;
using System.Text.RegularExpressions;
using System.Xml;
using static QuorinsKit.Consts.ClientErrorResultCode;

namespace QuorinsKit;

/// <summary>A step of the patcher did not succeed.</summary>
sealed partial class PatchFailure(string message, Exception? cause = null) : Exception(message, cause)
{
    /// <summary>Who is to blame. The kind of a fault decides; its words only when the kind says nothing.</summary>
    public static Consts.ClientErrorResultCode CodeOf(Exception fault) => fault switch
    {
        IOException or UnauthorizedAccessException => QuorinsResourcesStorage,
        XmlException or SocketException or HttpRequestException => QuorinsResourcesNetwork,
        _ when Refused().IsMatch(fault.Message) => QuorinsResourcesServerError,
        _ when Storage().IsMatch(fault.Message) => QuorinsResourcesStorage,
        _ when Network().IsMatch(fault.Message) => QuorinsResourcesNetwork,
        _ => QuorinsResourcesUnknown,
    };

    [GeneratedRegex(@"\b(403|404|Forbidden)\b", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex Refused();

    [GeneratedRegex(@"\b(io|eof|disk)\b", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex Storage();

    [GeneratedRegex(@"\b(xml|socket|connect)\b", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex Network();
}
