using System.Security.Cryptography;

namespace Rules.Packing;

/// <summary>The digest by which published files are told apart.</summary>
public sealed class AsyncMd5Computer : AsyncJob
{
    public AsyncMd5Computer(Stream inputStream) => Start(inputStream, () => Md5 = Convert.ToHexStringLower(MD5.HashData(inputStream)));

    /// <summary>32 small hexadecimal digits.</summary>
    public string Md5 { get; private set; } = "";
}
