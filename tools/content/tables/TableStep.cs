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

    public virtual void Build(BuildJob job) => Write(job, job.Source.Name, Read(job.Source.Name, job.Sources));

    protected static object Read(string table, IEnumerable<SourceFile> sources)
    {
        object? container = null;
        foreach (var source in sources)
        {
            container ??= Activator.CreateInstance(ContainerOf(table, source))!;
            TableSource.Fill(container, source.ReadYaml());
        }
        return container!;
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

    static Type ContainerOf(string table, SourceFile source)
    {
        var names = typeof(TableContainer).Assembly.GetTypes().Where(type => !type.IsAbstract && type.Name.EndsWith("Container", StringComparison.Ordinal))
            .ToDictionary(type => type.Name.Replace("Container", "Table"));
        return names.GetValueOrDefault(table)
            ?? throw new ContentException($"{source.FaultName}: there is no table '{table}'{Nearest.Hint(table, names.Keys)}");
    }
}

/// <summary>
/// Tables that are folders: content/tables/en_USTable/*.yaml. Whatever nobody has said in a language yet is said in English.
/// </summary>
public sealed class TableFolderStep : TableStep
{
    public override IReadOnlyList<string> Sources => ["tables/*/*.yaml"];
    public override JobSize Size => JobSize.All;

    public override void Build(BuildJob job)
    {
        var english = Languages.ReadEnglish(job.Sources);
        foreach (var folder in job.Sources.GroupBy(source => source.Path.Split('/')[1]))
        {
            try
            {
                var table = Read(folder.Key, folder);
                foreach (var gap in Languages.Gaps(table, english))
                    job.Fault(new ContentException(gap));
                Languages.Complete(table, english);
                Write(job, folder.Key, table);
            }
            catch (ContentException fault)
            {
                job.Fault(fault);
            }
        }
    }
}

/// <summary>The game expects a file for each table, so those that nobody has written are packed empty. Hands on the key too.</summary>
public sealed class EmptyTableStep : TableStep
{
    public override IReadOnlyList<string> Sources => ["tables/**/*.yaml"];
    public override JobSize Size => JobSize.All;

    public override void Build(BuildJob job)
    {
        var written = job.Sources.SelectMany(source => source.Path.Split('/').Skip(1).Take(1)).Select(name => Path.GetFileNameWithoutExtension(name)).ToHashSet();
        var english = Languages.ReadEnglish(job.Sources);
        foreach (var type in XmlUtil.GetTableClasses(UsingFlags.All))
        {
            var table = type.Name.Replace("Container", "Table");
            if (written.Contains(table))
                continue;

            var container = Activator.CreateInstance(type)!;
            Languages.Complete(container, english);
            Write(job, table, container);
        }

        job.AddFile("tables/key.txt", stream => stream.Write(job.Need("tables/key.txt").ReadBytes()));
    }
}
