namespace Velmora.UI;

/// <summary>How the bar at the top looks on each screen, and what its counters say.</summary>
public sealed class MenuStyleTable
{
    public const string XmlFileName = "MenuStyleTable";

    static MenuStyleTable? _instance;

    readonly Dictionary<string, MenuStyleData> table = [];
    readonly Dictionary<AssetType, TopmenuTooltipData> topmenuTooltupTable = [];

    MenuStyleTable(MenuStyleContainer container)
    {
        foreach (var row in container.items)
            table[row.name] = row;
        foreach (var row in container.topmenuTooltipItems)
            topmenuTooltupTable[row.Value] = row;
    }

    /// <summary>Read at the first use.</summary>
    public static MenuStyleTable Instance => Load();

    public static MenuStyleTable Load() => _instance ??= new(XmlContainer<MenuStyleContainer>.Load(XmlFileName));

    public MenuStyleData? Get(string? styleName) => table.GetValueOrDefault(styleName ?? "");

    public TopmenuTooltipData? GetTopmenuTooltipData(AssetType valueName) => topmenuTooltupTable.GetValueOrDefault(valueName);
}
