/*
 * Compares the game's own loading of tables with a bare pass over the same folder. The constructor
 * points the static ContainerLoader.TablePath there, which has to happen before Game, and Dispose
 * sets it back to null.
 */
using System.Xml;

namespace Bench;

/// <summary>Reading and building all tables, against deciphering, unzipping and plainly parsing the same documents. Both use all cores.</summary>
public sealed class TableMeasurement : IMeasurement
{
    readonly string[] _files;
    readonly string _key;

    public TableMeasurement()
    {
        var folder = Path.Combine(ContentBuild.Run(Desktop.Play.FindCheckout()!).Folder, "files", "tables");
        ContainerLoader.TablePath = folder;
        _key = File.ReadAllText(Path.Combine(folder, "key.txt")).Trim();
        // The file names come from the table classes, and classes without a file are left out,
        // since Bare opens each path unconditionally.
        _files = [.. XmlUtil.GetTableClasses(UsingFlags.All).Select(type => Path.Combine(folder, XmlUtil.FileNameOf(type, "ffs"))).Where(File.Exists)];
    }

    public string Name => "all tables";

    public double Limit => 4;

    public void Game() => ContainerLoader.ReadAll();

    public void Bare() => Parallel.ForEach(_files, file =>
    {
        using var reader = XmlReader.Create(new MemoryStream(XmlUtil.ReadAllBytes(file, _key, unzip: true)));
        while (reader.Read())
        {
        }
    });

    public void Dispose() => ContainerLoader.TablePath = null;
}
