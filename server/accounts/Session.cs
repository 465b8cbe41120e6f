using System.Security.Cryptography;

namespace Server;

/// <summary>
/// A login that is in force, with the last request that changed something: its number, path and answer. The key itself is not
/// kept, only its hash.
/// </summary>
sealed record Session(byte[] KeyHash, long Seq = -1, string? Path = null, byte[]? Answer = null)
{
    /// <summary>Starts a session and tells its key, which only the client keeps.</summary>
    public static Session Start(out long key)
    {
        key = 1 + (BitConverter.ToInt64(RandomNumberGenerator.GetBytes(8)) & (long.MaxValue - 1));
        return new(Secret.Hash(key.ToString()));
    }

    public bool Opens(long key) => Secret.Matches(key.ToString(), KeyHash);
}

/// <summary>Secrets that clients hold. The server knows only their hashes; they are random, so no salt is needed.</summary>
static class Secret
{
    public static string Make() => Convert.ToHexString(RandomNumberGenerator.GetBytes(32));

    public static byte[] Hash(string secret) => SHA256.HashData(System.Text.Encoding.UTF8.GetBytes(secret));

    public static bool Matches(string secret, byte[]? hash) => hash != null && CryptographicOperations.FixedTimeEquals(Hash(secret), hash);
}
