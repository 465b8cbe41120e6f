using System.Security.Cryptography;
using System.Text;
using System.Xml.Linq;

namespace Server;

/// <summary>The packed tables: the server plays by them, and clients download them from here.</summary>
public sealed class TableFiles
{
    /// <summary>The list of all files, as clients ask for it.</summary>
    public const string ListName = "filelist.ffs.lzma";

    const string KeyFile = "key.txt";
    const string Extension = "ffs";

    readonly string folder;
    readonly Lazy<byte[]> list;

    public TableFiles(string folder)
    {
        this.folder = folder;
        Key = File.ReadAllText(Path.Combine(folder, KeyFile)).Trim();
        list = new(MakeList);
    }

    /// <summary>Opens the files. Clients get it with their address.</summary>
    public string Key { get; }

    /// <summary>Reads and builds all tables. A damaged one would let players buy for nothing, so it ends the start.</summary>
    public void Load()
    {
        XmlUtil.ParallelDecryptDeserializeAll(folder, Extension, UsingFlags.Server, Key, out var message);
        XmlUtil.TableBuildAll(message, checkValidity: true);
        if (XmlUtil.Faults is [var first, ..])
            throw new InvalidDataException($"The tables in {folder} can't be used. {first}");
    }

    /// <summary>A file that clients may have; none for any other name.</summary>
    public byte[]? Read(string name) =>
        name == ListName ? list.Value
        : Path.GetFileName(name) == name && Path.GetExtension(name) == $".{Extension}" && File.Exists(Path.Combine(folder, name))
            ? File.ReadAllBytes(Path.Combine(folder, name))
            : null;

    byte[] MakeList()
    {
        var files = new DirectoryInfo(folder).GetFiles($"*.{Extension}").OrderBy(file => file.Name, StringComparer.Ordinal);
        var document = new XElement("ListBucketResult", files.Select(file => new XElement("Contents",
            new XElement("Key", $"XML/{file.Name}"),
            new XElement("LastModified", file.LastWriteTimeUtc.ToString("O")),
            new XElement("ETag", $"\"{Convert.ToHexStringLower(MD5.HashData(File.ReadAllBytes(file.FullName)))}\""),
            new XElement("Size", file.Length))));

        return Pack(Encoding.UTF8.GetBytes(document.ToString(SaveOptions.DisableFormatting)));
    }

    static byte[] Pack(byte[] data)
    {
        using var packed = new MemoryStream();
        using (var job = new AsyncLZMACompresser(new MemoryStream(data), packed))
            job.Finish();
        return packed.ToArray();
    }
}
