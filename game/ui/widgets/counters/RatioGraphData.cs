namespace Game.UI.Widgets.Counters;

/// <summary>A share of a whole, in hundredths.</summary>
public sealed class RatioGraphData(string key, string name, float ratio, Color color)
{
    public string key { get; } = key;
    public string name { get; } = name;
    public float ratio { get; internal set; } = ratio;
    public Color color { get; } = color;
    internal UISprite ratioSprite = null!;
    internal UILabel ratioLabel = null!;

    /// <summary>From 0 to 1.</summary>
    internal float begin;
}
