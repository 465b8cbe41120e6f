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
        var key = File.ReadAllText(Path.Combine(folder, "key.txt")).Trim();
        XmlUtil.ParallelDecryptDeserializeAll(folder, "ffs", UsingFlags.Client, key, out var message);
        XmlUtil.TableBuildAll(message, checkValidity: false);

        // The game reads this one only where gear grows.
        if (XmlUtil.DecryptDeserialize(typeof(GearUpgradeContainer), Path.Combine(folder, "GearUpgradeTable.ffs"), key) is { } growth)
            ((IDataTable)GearUpgradeTable.Instance).Build(message, growth, checkValidity: false);
    }
}
