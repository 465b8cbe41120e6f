using System.Xml;

namespace QuorinsKit;

/// <summary>Reads the server's list of a folder: all elements "Contents", wherever they stand.</summary>
public sealed class XmlFileDataParser
{
    public XmlFileDataParser(string xmlString)
    {
        using var reader = XmlReader.Create(new StringReader(xmlString), new() { DtdProcessing = DtdProcessing.Prohibit });
        while (reader.Read())
            if (reader is { NodeType: XmlNodeType.Element, Name: "Contents" })
                ReadFile(reader);
    }

    public FileList dataList { get; } = [];

    void ReadFile(XmlReader reader)
    {
        var (key, file, element) = ("", default(FileData), "");
        while (!reader.IsEmptyElement && reader.Read() && reader is not { NodeType: XmlNodeType.EndElement, Name: "Contents" })
        {
            if (reader.NodeType == XmlNodeType.Element)
                element = reader.Name;
            else if (reader.NodeType == XmlNodeType.Text)
                (key, file) = element switch
                {
                    "Key" => (reader.Value, file),
                    "LastModified" => (key, file with { lastModified = reader.Value }),
                    "ETag" => (key, file with { eTag = reader.Value }),
                    "Size" => (key, file with { size = long.TryParse(reader.Value, NumberStyles.None, CultureInfo.InvariantCulture, out var size) ? size : 0 }),
                    _ => (key, file),
                };
        }

        // A list comes from outside. What it names outside our folders is nobody's business here.
        if (QuorinsResources.HasPlace(key))
            dataList[key] = file;
        else
            Log.Warning($"The list of downloads names '{key}', which is left out");
    }
}
