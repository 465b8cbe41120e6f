using System.Formats.Nrbf;

namespace QuorinsKit;

public static partial class QuorinsResources
{
    /// <summary>Bytes that may still be unpacked of what the server offers.</summary>
    static long _room;

    /// <summary>Unpacks what is there and was not unpacked yet.</summary>
    static IEnumerator DecompressFiles(FileList serverDataList)
    {
        var waiting = serverDataList.Keys.Where(key => IsPacked(key) && File.Exists(LocalFile(key)) && !File.Exists(UnpackedFile(key))).ToList();
        (DownloadProgress.stateProgressValue, DownloadProgress.stateProgressMax) = (0, waiting.Count);
        foreach (var key in waiting)
        {
            DownloadProgress.stateProgressValue++;
            yield return DecompressFile(key, File.ReadAllBytes(LocalFile(key)), dataFilePath: null);
        }
        (DownloadProgress.stateProgressValue, DownloadProgress.stateProgressMax) = (0, 0);
    }

    /// <param name="dataFilePath">Where the packed file was stored: a pack is taken apart beside it.</param>
    static IEnumerator DecompressFile(string gzFileName, byte[] bytes, string? dataFilePath)
    {
        var target = UnpackedFile(gzFileName);
        if (File.Exists(target))
            yield break;

        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        var fresh = $"{target}.temp";
        Exception? error;
        using (var input = new MemoryStream(bytes))
        using (var output = File.Create(fresh))
        using (var job = new AsyncLZMADecompresser(input, output, _room))
        {
            DownloadProgress.BeginUnit(ResourceDownloadProgress.SubState.Decompress, bytes.Length);
            while (!job.IsDone)
            {
                DownloadProgress.substateProgressValue = job.ProgressInSize;
                yield return null;
            }
            error = job.Error;
            _room -= output.Length;
        }
        if (error != null)
        {
            File.Delete(fresh);
            throw new PatchFailure($"{gzFileName} can't be unpacked.", error);
        }

        FileExtensions.Move(fresh, target);
        DownloadProgress.substateProgressValue = 0;
        if (dataFilePath != null && IsPack(gzFileName))
            yield return Unpack(target, $"{Path.GetDirectoryName(dataFilePath)}/");
    }

    /// <summary>Takes a pack apart: a header with names and sizes, then the bytes of one file after the other.</summary>
    static IEnumerator Unpack(string inputFilePath, string outputFilePath)
    {
        var folder = Path.GetDirectoryName(outputFilePath)!;
        using (var input = File.OpenRead(inputFilePath))
        {
            var reader = new BinaryReader(input);
            var header = reader.ReadBytes(CheckSize(reader.ReadInt32(), input));
            var files = ReadPackHeader(header);
            DownloadProgress.substateProgressMax = files.Count;
            foreach (var (name, size) in files)
            {
                var bytes = reader.ReadBytes(CheckSize(size, input));
                if (IsInside(folder, name))
                {
                    Directory.CreateDirectory(Path.GetDirectoryName(PlaceIn(folder, name))!);
                    File.WriteAllBytes(PlaceIn(folder, name), bytes);
                }
                DownloadProgress.substateProgressValue++;
                yield return null;
            }
        }
        File.Delete(inputFilePath);
    }

    static int CheckSize(int size, Stream input) =>
        size >= 0 && size <= input.Length - input.Position ? size : throw new InvalidDataException("A pack is cut off.");

    /// <summary>Names and sizes, as a serialised dictionary.</summary>
    static List<(string Name, int Size)> ReadPackHeader(byte[] header)
    {
        var files = new List<(string, int)>();
        if (NrbfDecoder.Decode(new MemoryStream(header)) is not ClassRecord dictionary)
            throw new InvalidDataException("A pack has no header.");
        if (dictionary.GetArrayRecord("KeyValuePairs") is SZArrayRecord<SerializationRecord> pairs)
            foreach (var pair in pairs.GetArray().Cast<ClassRecord>())
                files.Add((pair.GetString("key")!, pair.GetInt32("value")));
        return files;
    }
}
