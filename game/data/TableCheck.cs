namespace Game.Data;

/// <summary>Reads all tables, and the texts of all languages, before the screens that show them are checked.</summary>
public sealed class TableCheck : IContentCheck
{
    public void Prepare()
    {
        var key = File.ReadAllText(Path.Combine(ContainerLoader.TablePath, "key.txt")).Trim();
        XmlUtil.ParallelDecryptDeserializeAll(ContainerLoader.TablePath, "ffs", UsingFlags.All, key, out var message);
        XmlUtil.TableBuildAll(message, checkValidity: true);
        foreach (var language in typeof(StringBaseContainer).Assembly.GetTypes().Where(t => t.IsSubclassOf(typeof(StringBaseContainer)) && !t.IsAbstract))
            if (File.Exists(ContainerLoader.GetTablePathName(XmlUtil.FileNameOf(language, "ffs"))))
                StringTable.Build(XmlUtil.DecryptDeserialize(language, ContainerLoader.GetTablePathName(XmlUtil.FileNameOf(language, "ffs")), key) as StringBaseContainer);
    }

    public IEnumerable<string> Faults() =>
        [.. XmlUtil.Faults, .. CommonLogicFunc.Needed.Where(type => !ConstantTable.Items.ContainsKey(type)).Select(type => $"ConstantTable lacks {type}")];
}
