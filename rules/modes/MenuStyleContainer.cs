namespace Velmora.UI;

/// <summary>How the bar at the top looks on a screen.</summary>
public sealed class MenuStyleData
{
    [Column("Name")] public string name = "";
    [Column("Show")] public bool show;

    /// <summary>The menu can be opened from the bar.</summary>
    [Column("CommonMenu")] public bool enableCommonMenu;

    /// <summary>What the player has stands over each window that asks for it.</summary>
    [Column("Overlay")] public bool overlay;

    [Column("Asset1")] public AssetType asset1;
    [Column("Asset2")] public AssetType asset2;
    [Column("Asset3")] public AssetType asset3;
    [Column("Asset4")] public AssetType asset4;
    [Column("Asset5")] public AssetType asset5;

    /// <summary>The counters of the bar, from its right end on.</summary>
    public List<AssetType> assets => field ??= [.. new[] { asset1, asset2, asset3, asset4, asset5 }.Where(asset => asset != AssetType.Invalid)];
}

/// <summary>What a counter tells about its currency, and where one gets more of it.</summary>
public sealed class TopmenuTooltipData
{
    public AssetType Value;
    public string TooltipStringID = "";

    /// <summary>Scene that the shortcut opens; empty without one.</summary>
    public string ShortcutMode = "";

    /// <summary>The place inside that scene.</summary>
    public string shortcutLocal = "";

    /// <summary>A row of the guide leads the way instead.</summary>
    public bool DestinationTractionDataUseCheck;
    public string Set_DestinationTractionID = "";
}

public sealed class MenuStyleContainer
{
    [Rows("MenuStyles")] public List<MenuStyleData> items = [];
    [Rows("TopmenuTooltipTable")] public List<TopmenuTooltipData> topmenuTooltipItems = [];
}
