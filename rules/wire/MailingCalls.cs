using System.Net.Mail;

namespace Rules.Wire;

/// <summary>What the game and the service for news by e-mail agree on.</summary>
public static class MailingCalls
{
    /// <summary>Below the service's address.</summary>
    public const string Path = "/api/ApiEmail";

    /// <summary>Ends the signed text of each call, so that none passes for another.</summary>
    public const string Status = "status", Register = "register", Unregister = "unregister";

    /// <summary>Longer ones can't get any mail.</summary>
    const int LongestAddress = 254;

    /// <summary>Why the service did not do as asked; 0 when it did.</summary>
    public enum ErrorCode
    {
        TOKEN_GENERATE_FAIL = -100005,
        EMAIL_VERIFY_FAIL = -100006,
        INVALID_EMAIL = -100007,
        EXCEED_LIMIT = -100008,
        UNSUBSCRIBE_FAIL = -100102,
        INVALID_TIMESTAMP = -110001,
        INVALID_TOKEN = -110002,

        /// <summary>The player has left no address.</summary>
        NOT_REGISTERED = -110003,
    }

    /// <summary>The bare address, without a name or blanks around it.</summary>
    public static bool IsValidAddress(string text) =>
        text.Length <= LongestAddress && MailAddress.TryCreate(text, out var address) && address.Address == text && !text.AsSpan().ContainsAny('\r', '\n');

    /// <summary>Signs a call with the player's own salt.</summary>
    public static string Sign(string salt, int rounds, params ReadOnlySpan<string> fields) =>
        HashHelper.GetHashString(string.Join('|', fields!), HashAlgorithmType.SHA512, salt, rounds);
}
