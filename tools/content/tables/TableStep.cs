namespace ContentBuilder.Tables;

/// <summary>
/// Packs the tables: content/tables/CountryTable.yaml becomes files/tables/CountryTable.ffs. A table that many people write, such as
/// the texts, is a folder of files instead.
/// </summary>
public class TableStep : IBuildStep
{
    /// <summary>What the server hands out so that clients can open the tables.</summary>
    const string KeyFile = "tables/key.txt";

    public virtual IReadOnlyList<string> Sources => ["tables/*.yaml"];
    public virtual JobSize Size => JobSize.File;

    /// <summary>The rows are described by their classes.</summary>
    public IReadOnlyList<string> Code => ["rules"];

    public virtual void Build(BuildJob job) => Pack(job, job.Source.Name);

    protected static void Pack(BuildJob job, string table)
    {
        var container = Activator.CreateInstance(ContainerOf(table, job))!;
        foreach (var source in job.Sources)
            TableSource.Fill(container, source.ReadYaml());
        Write(job, table, container);
    }

    protected static void Write(BuildJob job, string table, object container)
    {
        var block = XmlUtil.CompressGZip(TableXml.Write(container));
        if (container is TableContainer)
        {
            using var cipher = XmlUtil.CreateEncryptAlgorithm(job.Need(KeyFile).ReadText().Trim());
            block = XmlUtil.Encrypt(block, cipher);
        }

        job.AddFile($"tables/{table}.ffs", stream => stream.Write(block));
    }

    static Type ContainerOf(string table, BuildJob job)
    {
        var names = typeof(TableContainer).Assembly.GetTypes().Where(type => !type.IsAbstract && type.Name.EndsWith("Container", StringComparison.Ordinal))
            .ToDictionary(type => type.Name.Replace("Container", "Table"));
        return names.GetValueOrDefault(table)
            ?? throw new ContentException($"{job.Source.FaultName}: there is no table '{table}'{Nearest.Hint(table, names.Keys)}");
    }
}

/// <summary>A table that is a folder: content/tables/en_USTable/*.yaml.</summary>
public sealed class TableFolderStep : TableStep
{
    public override IReadOnlyList<string> Sources => ["tables/*/*.yaml"];
    public override JobSize Size => JobSize.Folder;

    public override void Build(BuildJob job) => Pack(job, Path.GetFileName(Path.GetDirectoryName(job.Source.Path))!);
}

/// <summary>The game expects a file for each table, so those that nobody has written are packed empty. Hands on the key too.</summary>
public sealed class EmptyTableStep : TableStep
{
    public override IReadOnlyList<string> Sources => ["tables/**/*.yaml"];
    public override JobSize Size => JobSize.All;

    public override void Build(BuildJob job)
    {
        var written = job.Sources.SelectMany(source => source.Path.Split('/').Skip(1).Take(1)).Select(name => Path.GetFileNameWithoutExtension(name)).ToHashSet();
        foreach (var type in XmlUtil.GetTableClasses(UsingFlags.All))
        {
            var table = type.Name.Replace("Container", "Table");
            if (!written.Contains(table))
                Write(job, table, Activator.CreateInstance(type)!);
        }

        job.AddFile("tables/key.txt", stream => stream.Write(job.Need("tables/key.txt").ReadBytes()));
    }
}
