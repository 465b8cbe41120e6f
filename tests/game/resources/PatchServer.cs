using System.Xml.Linq;

namespace Game.Tests.Resources;

/// <summary>Publishes files like the real one, and keeps book of what is fetched. Can be out of reach, or hand out damaged files.</summary>
sealed class PatchServer : HttpMessageHandler
{
    public const string Url = "https://patch.test/resources";

    public SortedDictionary<string, byte[]> files { get; } = new(StringComparer.Ordinal);

    /// <summary>What the list says beyond the files.</summary>
    public string more { get; set; } = "";

    /// <summary>Everything that was fetched but the lists.</summary>
    public List<string> fetched { get; } = [];

    /// <summary>How often somebody has asked for a list.</summary>
    public int lists { get; private set; }

    /// <summary>Requests on their way at the same time, at most.</summary>
    public int most { get; private set; }

    /// <summary>Whether a request for a key gets lost.</summary>
    public Func<string, bool> isCut { get; set; } = _ => false;

    /// <summary>Whether a file arrives damaged.</summary>
    public Func<string, bool> isDamaged { get; set; } = _ => false;

    int _running;

    public void Publish(int count, string folder = "XML", int size = 100)
    {
        for (var i = 0; i < count; i++)
            files[$"{folder}/{i:00}.ffs"] = [.. Enumerable.Range(i, size).Select(n => (byte)n)];
    }

    public static byte[] Pack(byte[] data)
    {
        using var packed = new MemoryStream();
        using (var job = new AsyncLZMACompresser(new MemoryStream(data), packed))
            job.Finish();
        return packed.ToArray();
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken end)
    {
        var key = Uri.UnescapeDataString(request.RequestUri!.AbsoluteUri[(Url.Length + 1)..]);
        lock (fetched)
        {
            if (isCut(key))
                throw new HttpRequestException("The line is dead.");
            if (key.EndsWith("/filelist.ffs.lzma"))
            {
                lists++;
                return Answer(Pack(Encoding.UTF8.GetBytes(List(key.Split('/')[0]))));
            }

            fetched.Add(key);
            most = Math.Max(most, ++_running);
        }

        await Task.Delay(5, end);
        lock (fetched)
        {
            _running--;
            return !files.TryGetValue(key, out var file) ? new(HttpStatusCode.NotFound) : Answer(isDamaged(key) ? [.. file[..^1], 0xEE] : file);
        }
    }

    static HttpResponseMessage Answer(byte[] bytes) => new(HttpStatusCode.OK) { Content = new ByteArrayContent(bytes) };

    /// <summary>Bundles have a list of their own; what no folder claims stands in the first.</summary>
    string List(string folder) =>
        $"<List>{string.Concat(files.Where(file => file.Key.StartsWith("Android/") == (folder == "Android")).Select(file => Entry(file.Key, file.Value)))}{more}</List>";

    public static string Entry(string key, byte[] bytes) => new XElement("Contents", new XElement("Key", key),
        new XElement("ETag", $"\"{Convert.ToHexStringLower(MD5.HashData(bytes))}\""), new XElement("Size", bytes.Length)).ToString();
}
