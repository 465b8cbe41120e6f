namespace Velmora.UI;

public enum eTreeLineStyle { Invalid, skill_tree_line_on, skill_tree_line_off, tournament_win_enabled, tournament_win_disabled }

/// <summary>How a line between two nodes looks.</summary>
public sealed class TreeLineStyle
{
    public eTreeLineStyle type;

    /// <summary>Empty keeps the picture.</summary>
    public string SpriteName = "";
    public Color Color = Color.white;

    /// <summary>Units across the line.</summary>
    public int Size;

    public static TreeLineStyle? Get(eTreeLineStyle type) => TreeLineStyles.Instance.items.Find(style => style.type == type);
}

/// <summary>The looks of all lines: <c>content/settings/TreeLineStyles.yaml</c>.</summary>
public sealed class TreeLineStyles : SettingsAsset
{
    public List<TreeLineStyle> items = [];

    public static TreeLineStyles Instance => field ??= AssetLoader.Load<TreeLineStyles>(nameof(TreeLineStyles)) ?? new();
}
