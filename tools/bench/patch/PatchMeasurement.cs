using System.Xml.Linq;

namespace Bench;

/// <summary>A start at which a thousand small files have not changed: list, check and sync, against plainly hashing the files.</summary>
public sealed class PatchMeasurement : IMeasurement
{
    const int Files = 1000, Size = 4096;

    readonly string _folder = Directory.CreateTempSubdirectory("bench-").FullName;
    readonly GameLoop _loop;

    public PatchMeasurement()
    {
        _loop = new GameLoop(new LoopOptions { userFolder = _folder, cacheFolder = _folder });
        var files = Enumerable.Range(0, Files).ToDictionary(i => $"XML/{i}.ffs", i => Enumerable.Range(i, Size).Select(n => (byte)(n * i)).ToArray());
        WebCall.Use(new Shelf(files));
        Start(download: true);
    }

    public string Name => "a start without news";

    public double Limit => 3;

    public void Game() => Start(download: false);

    public void Bare()
    {
        foreach (var file in Directory.GetFiles($"{QuorinsResources.quorinsDirPath}/XML"))
            MD5.HashData(File.ReadAllBytes(file));
    }

    public void Dispose()
    {
        WebCall.Use(null);
        _loop.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    void Start(bool download)
    {
        var isDone = false;
        var system = new DataDownloadSystem(null, _ => isDone = true, (_, _, go) =>
        {
            if (!download)
                throw new InvalidOperationException("Something is new.");
            go();
        });
        system.CheckResourcesDownload("http://127.0.0.1:1/resources", "");
        for (; !isDone; Thread.Yield())
            _loop.Step(0);
    }

    /// <summary>The files behind their addresses.</summary>
    sealed class Shelf(Dictionary<string, byte[]> files) : HttpMessageHandler
    {
        readonly byte[] _list = Pack(new XElement("List", files.Select(file => new XElement("Contents",
            new XElement("Key", file.Key), new XElement("ETag", $"\"{Convert.ToHexStringLower(MD5.HashData(file.Value))}\""), new XElement("Size", file.Value.Length)))));

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken end) =>
            Task.FromResult(new HttpResponseMessage(HttpStatusCode.OK)
            {
                Content = new ByteArrayContent(files.GetValueOrDefault(request.RequestUri!.AbsolutePath["/resources/".Length..], _list)),
            });

        static byte[] Pack(XElement list)
        {
            using var packed = new MemoryStream();
            using (var job = new AsyncLZMACompresser(new MemoryStream(Encoding.UTF8.GetBytes(list.ToString())), packed))
                job.Finish();
            return packed.ToArray();
        }
    }
}
