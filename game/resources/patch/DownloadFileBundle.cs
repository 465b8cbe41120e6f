namespace QuorinsKit;

/// <summary>Files that are fetched at the same time.</summary>
public sealed class DownloadFileBundle : IDisposable
{
    public const int downloadCountMax = 10;
    public const long downloadSizeMax = 10_485_760;

    /// <summary>A file that arrives damaged so often is damaged at its source.</summary>
    const int MostTries = 3;

    readonly Dictionary<string, AsyncMd5Computer> _digests = [];
    readonly Dictionary<string, int> _damaged = [];
    readonly HashSet<string> _failed = [];
    string _resourcesUrl = "";

    public FileList fileList { get; } = [];
    public Dictionary<string, WebCall> reqList { get; } = [];
    public long totalSize { get; private set; }

    public void AddFile(string fileName, FileData fileData)
    {
        fileList.Add(fileName, fileData);
        totalSize += fileData.size;
    }

    public bool IsFull() => fileList.Count >= downloadCountMax || totalSize >= downloadSizeMax;

    public void Download(string resourcesUrl)
    {
        _resourcesUrl = resourcesUrl;
        foreach (var key in fileList.Keys)
            Send(key);
    }

    /// <summary>
    /// One look at all requests. Those that failed are sent again at once; a file that arrived damaged too, and of that the player
    /// hears nothing unless it happens again and again.
    /// </summary>
    public bool IsFinish(out long downloadedSize, out bool isError)
    {
        (downloadedSize, isError) = (0, false);
        var finished = 0;
        foreach (var (key, file) in fileList)
        {
            var request = reqList[key];
            if (request.isDone && request.failure == null)
            {
                if (!Digest(key).IsDone)
                    downloadedSize += file.size;
                else if (file.Is(request.data.Length, Digest(key).Md5))
                {
                    finished++;
                    downloadedSize += file.size;
                }
                else
                {
                    Log.Warning($"{key} arrived damaged and is fetched again");
                    isError |= (_damaged[key] = _damaged.GetValueOrDefault(key) + 1) % MostTries == 0;
                    Send(key);
                }
                continue;
            }

            downloadedSize += Math.Min((long)(file.size * (double)request.progress), file.size);
            if (request.isDone)
            {
                Log.Warning($"{key} did not arrive: {request.failure}");
                isError = true;
                _failed.Add(key);
                Send(key);
            }
        }
        return finished == fileList.Count;
    }

    /// <summary>
    /// The player wants to go on. A request that began before the line was mended may hang until it fails, so what failed and is not
    /// there yet begins anew.
    /// </summary>
    public void SendFailedAgain()
    {
        foreach (var key in _failed)
            if (reqList[key] is not { isDone: true, failure: null })
                Send(key);
        _failed.Clear();
    }

    public void Dispose()
    {
        foreach (var request in reqList.Values)
            request.Dispose();
        foreach (var digest in _digests.Values)
            digest.Dispose();
    }

    /// <summary>The folders of a key stay folders in its address.</summary>
    void Send(string key)
    {
        if (reqList.TryGetValue(key, out var earlier))
            earlier.Dispose();
        _digests.Remove(key);
        reqList[key] = WebCall.Get($"{_resourcesUrl}/{Uri.EscapeDataString(key).Replace("%2F", "/", StringComparison.Ordinal)}");
    }

    AsyncMd5Computer Digest(string key)
    {
        if (!_digests.TryGetValue(key, out var digest))
            _digests[key] = digest = new(new MemoryStream(reqList[key].data));
        return digest;
    }
}
