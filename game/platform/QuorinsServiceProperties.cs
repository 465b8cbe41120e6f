namespace QuorinsKit;

public static class QuorinsServiceProperties
{
    /// <summary>Address of a request path on the game server.</summary>
    public static string GetServiceUrl(string url) => $"{Configuration.Instance.GameServerUrl}/{url}";
}
