using System.IO.Compression;

namespace Game.Net;

/// <summary>The wire's text form: gzip over UTF-8.</summary>
public static class WWWUtil
{
    /// <summary>A small answer can unpack to gigabytes; a real one never comes near this.</summary>
    const int MostBytes = 32 << 20;

    const int TimeoutSeconds = 30;

    public static byte[] Serialize(string text)
    {
        var packed = new MemoryStream(text.Length / 2 + 64);
        using (var gzip = new GZipStream(packed, CompressionLevel.Optimal))
            gzip.Write(Encoding.UTF8.GetBytes(text));

        return packed.ToArray();
    }

    /// <summary>Fetches a boxer whom the server has written down.</summary>
    /// <param name="onEnd">In every case: with none when he can't be had.</param>
    public static IEnumerator DownloadUserProfileByAWS<T>(string url, Action<T?> onEnd) where T : MatchUserProfile
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out _))
        {
            onEnd(null);
            yield break;
        }

        using var call = WebCall.Get(url, TimeoutSeconds);
        while (!call.isDone)
            yield return null;

        var profile = default(T);
        if (call.failure is { } fault)
            CrashReporter.Report($"A saved boxer can't be had: {fault}");
        else
            try
            {
                profile = JsonMapper.ToObject<T>(call.text);
            }
            catch (Exception e) when (e is JsonException or FormatException or InvalidCastException)
            {
                CrashReporter.Report($"A saved boxer can't be read: {e.Message}");
            }
        onEnd(profile);
    }

    /// <summary>Throws <see cref="InvalidDataException"/> for anything that is no gzip text, or too long a one.</summary>
    public static string Deserialize(byte[] bytes)
    {
        using var gzip = new GZipStream(new MemoryStream(bytes), CompressionMode.Decompress);
        var plain = new MemoryStream(bytes.Length * 4);
        var buffer = new byte[16 << 10];
        for (int read; (read = gzip.Read(buffer)) > 0;)
        {
            plain.Write(buffer, 0, read);
            if (plain.Length > MostBytes)
                throw new InvalidDataException("The answer is too long.");
        }

        plain.Position = 0;
        return new StreamReader(plain).ReadToEnd();
    }
}
