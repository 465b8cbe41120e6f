namespace Rules.Tests.Tables;

/// <summary>A folder with a packed file for every table, all empty but for those that a test fills.</summary>
sealed class TableFolder : IDisposable
{
    public const string Key = "0123456789abcdef01234567 and more";

    public TableFolder(params object[] containers)
    {
        Directory.CreateDirectory(Path);
        foreach (var type in XmlUtil.GetTableClasses(UsingFlags.All))
            File.WriteAllBytes(FileOf(type, "xml"), TableXml.Write(containers.FirstOrDefault(c => c.GetType() == type) ?? Empty(type)));
        XmlUtil.EncryptSerializeAll(Path, Key, new StringBuilder());
        StringTable.Language = LangId.en_US;
    }

    public string Path { get; } = System.IO.Path.Combine(System.IO.Path.GetTempPath(), $"tables-{Guid.NewGuid():N}");

    /// <summary>Hardly any table needs a row. But a boxer without a player fights with a preset, and an arcade has groups and missions.</summary>
    static object Empty(Type type) =>
        type == typeof(SkillContainer) ? new SkillContainer { skillPresetDataList = [new() { PresetType = SkillPresetType.ABSENCE }] }
        : type == typeof(NpcMissionContainer) ? new NpcMissionContainer { items = [new()] }
        : type == typeof(ArcadeNpcContainer) ? new ArcadeNpcContainer { groups = [new()] }
        : Activator.CreateInstance(type)!;

    public string FileOf(Type type, string extension) => System.IO.Path.Combine(Path, XmlUtil.FileNameOf(type, extension));

    /// <summary>Reads and builds everything, and answers the report.</summary>
    public string Load(string key = Key)
    {
        XmlUtil.DecryptDeserializeAll(Path, "ffs", UsingFlags.Client, key, out var message);
        XmlUtil.TableBuildAll(message, checkValidity: true);
        return message.ToString();
    }

    public void Dispose()
    {
        Directory.Delete(Path, recursive: true);
        XmlUtil.ReleaseTables();
    }
}
