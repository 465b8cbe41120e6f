namespace Engine;

/// <summary>Tokens and other secrets, enciphered on the disk. Every change is written at once.</summary>
public static class SecretStore
{
    public static string? Get(string key) => throw new NotImplementedException();
    public static void Set(string key, string secret) => throw new NotImplementedException();
    public static void Delete(string key) => throw new NotImplementedException();
}
