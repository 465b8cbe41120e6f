using Engine;

namespace Desktop;

/// <summary>Texts and tables for stages: the game itself gets them from its server.</summary>
static class StageTables
{
    /// <summary>Loads them unless they are there.</summary>
    public static void Need()
    {
        if (ConsumeItemTable.Items.Count == 0)
            Load();
    }

    public static void Load()
    {
        Configuration.SetLanguage(QuorinsLocale.userLanguage);
        var folder = Path.Combine(Device.contentFolder, "files", "tables");
        XmlUtil.ParallelDecryptDeserializeAll(folder, "ffs", UsingFlags.Client, File.ReadAllText(Path.Combine(folder, "key.txt")).Trim(), out var message);
        XmlUtil.TableBuildAll(message, checkValidity: false);
    }
}
