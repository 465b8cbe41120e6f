namespace Velmora.UI;

/// <summary>Looks of one widget by name: each gives some of its parts a colour and a picture.</summary>
public sealed class UIWidgetStyleController : SceneComponent
{
    public sealed class StyleData
    {
        public Widget? Target;
        public Color Color = Color.white;

        /// <summary>Empty keeps the picture.</summary>
        public string SpriteName = "";
    }

    public sealed class StyleGroupData
    {
        public string Name = "";
        public StyleData[] items = [];
    }

    Dictionary<string, StyleGroupData> table = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>For when no other suits.</summary>
    public string defaultStyleName = "";
    public StyleGroupData[] styles = [];

    public int Count => styles.Length;
    public string DefaultStyleName => defaultStyleName;

    /// <summary>False when there is none of that name.</summary>
    public bool Select(string style) => Apply(table.GetValueOrDefault(style));

    public bool Select(int index) => Apply(styles.ElementAtOrDefault(index));

    /// <summary>Of two groups with one name the later counts.</summary>
    protected override void FieldsSet()
    {
        table = new(StringComparer.OrdinalIgnoreCase);
        foreach (var group in styles)
            table[group.Name] = group;
    }

    static bool Apply(StyleGroupData? group)
    {
        foreach (var item in group?.items ?? [])
        {
            if (item.Target == null)
                continue;
            item.Target.color = item.Color;
            if (item.SpriteName.Length > 0 && item.Target is UISprite sprite)
                sprite.spriteName = item.SpriteName;
        }
        return group != null;
    }
}
