namespace Rules.Ciphers;

/// <summary>Signs short texts with a salt that both sides know.</summary>
public static class HashHelper
{
    /// <summary>
    /// Each round signs what the last one made. The salt can be read from the end of the token: it proves something only while nobody but
    /// the two sides sees either.
    /// </summary>
    public static string GetHashString(string text, HashAlgorithmType type, string salt, int rounds)
    {
        var bytes = Encoding.UTF8.GetBytes(salt);
        for (var i = 0; i < rounds; i++)
            text = ComputeHash(text, type, bytes);
        return text;
    }

    static string ComputeHash(string text, HashAlgorithmType type, byte[] salt) =>
        Convert.ToBase64String([.. CryptographicOperations.HashData(new HashAlgorithmName($"{type}"), [.. Encoding.UTF8.GetBytes(text), .. salt]), .. salt]);
}
