namespace Game.UI.Widgets.Counters;

/// <summary>Shares of a whole, as a round picture. They fill one after another, and each says its name and its share once it is full.</summary>
public sealed class UIRatioGraph : SceneComponent
{
    /// <summary>Seconds that a whole turn would take.</summary>
    const float TurnTime = 1.5f;

    readonly List<(string Name, int Ratio)> _items = [];
    float _shown;

    /// <summary>One for each share, the first on top: each reaches from the beginning to the end of its share.</summary>
    public UISprite[] slices = [];
    public UILabel[] labels = [];

    public void AddRatioItem(string name, int ratio)
    {
        if (_items.Count < slices.Length)
            _items.Add((name, Math.Min(ratio, 100 - _items.Sum(item => item.Ratio))));
    }

    public void AllRemoveRatioItem()
    {
        _items.Clear();
        AnimationStart();
    }

    public void AnimationStart()
    {
        _shown = 0;
        Show();
    }

    protected override void EachFrame()
    {
        if (_shown >= 1 || _items.Count == 0)
            return;
        _shown += Clock.delta / TurnTime;
        Show();
    }

    void Show()
    {
        var end = 0f;
        for (var i = 0; i < slices.Length; i++)
        {
            var (name, ratio) = i < _items.Count ? _items[i] : ("", 0);
            end += ratio / 100f;
            slices[i].fillAmount = ratio > 0 ? Math.Min(_shown, end) : 0;
            labels[i].text = ratio > 0 && _shown >= end ? $"{name}  {ratio} %" : "";
        }
    }
}

/// <summary>Shows how much of a boxer's strength lies in each punch.</summary>
public sealed class RatioGraphUpdater : SceneComponent
{
    static readonly (string Name, StatType Power)[] Punches =
        [("Common_Jab_Name", StatType.POWER_JAB), ("Common_Hook_Name", StatType.POWER_HOOK), ("Common_Uppercut_Name", StatType.POWER_UPPERCUT)];

    public UIRatioGraph _graph = null!;

    /// <summary>Shares in whole hundredths that always make a whole; of nothing, each punch has a third.</summary>
    public static int[] SharesOf(IReadOnlyList<long> levels)
    {
        var sum = levels.Sum();
        if (sum < 1)
            return [33, 33, 34];
        var (jab, hook) = ((int)Math.Round(100.0 * levels[0] / sum), (int)Math.Round(100.0 * levels[1] / sum));
        return [jab, hook, 100 - jab - hook];
    }

    /// <param name="powerOf">The boxer's value of a stat.</param>
    public void Refresh(Func<StatType, long> powerOf)
    {
        var shares = SharesOf([.. Punches.Select(punch => powerOf(punch.Power))]);
        _graph.AllRemoveRatioItem();
        for (var i = 0; i < Punches.Length; i++)
            _graph.AddRatioItem(StringTable.Instance.GetItem(Punches[i].Name), shares[i]);
        _graph.AnimationStart();
    }
}
