using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>The desktop store's signature. Each user's store has a key of its own, which stays among his secrets.</summary>
static class StoreSeal
{
    const string KeyName = "store/key";

    public static string PublicKey
    {
        get
        {
            using var key = Key();
            return key.ExportSubjectPublicKeyInfoPem();
        }
    }

    public static string Sign(string receipt)
    {
        using var key = Key();
        return Convert.ToBase64String(key.SignData(Encoding.UTF8.GetBytes(receipt), HashAlgorithmName.SHA256));
    }

    static ECDsa Key()
    {
        var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        if (SecretStore.Get(KeyName) is { } known)
            key.ImportPkcs8PrivateKey(Convert.FromBase64String(known), out _);
        else
            SecretStore.Set(KeyName, Convert.ToBase64String(key.ExportPkcs8PrivateKey()));
        return key;
    }
}
