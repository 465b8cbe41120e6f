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

/// <summary>Shares of a whole, as a round picture. They fill one after another, and each says its name and its share once it is full.</summary>
public sealed class UIRatioGraph : SceneComponent
{
    /// <summary>Seconds that a whole turn would take.</summary>
    const float animateTime = 1.5f;

    readonly Dictionary<string, RatioGraphData> _ratioGraphDatas = [];
    readonly Queue<RatioGraphData> _ratioAnimation = [];
    RatioGraphData? _cachedRatioGraphData;
    bool _isAnimationStart;

    /// <summary>Is copied for each share: a round sprite that fills.</summary>
    public UISprite ratioSprite = null!;

    /// <summary>Is copied for each share, one below another; a sprite in it takes the colour.</summary>
    public UILabel ratioLabel = null!;

    /// <summary>Pixels from one label to the next.</summary>
    public float labelGap = 24;

    [Runtime] public float totalRatio { get; private set; }

    public void AddRatioItem(string key, string name, float ratio, Color color) => AddRatioItem(new(key, name, ratio, color));

    /// <summary>What goes beyond a whole is cut off.</summary>
    public void AddRatioItem(RatioGraphData data)
    {
        data.ratio = Math.Min(data.ratio, 100 - totalRatio);
        data.ratioSprite = ratioSprite.sceneObject.Copy(transform).Get<UISprite>()!;
        data.ratioLabel = ratioLabel.sceneObject.Copy(transform).Get<UILabel>()!;

        // It lies below the others and reaches farther.
        data.begin = totalRatio / 100;
        data.ratioSprite.depth -= _ratioGraphDatas.Count;
        (data.ratioSprite.fillAmount, data.ratioSprite.color, data.ratioSprite.sceneObject.active) = (0, data.color, true);
        data.ratioLabel.text = $"{data.name}  {(int)data.ratio} %";
        data.ratioLabel.transform.localPosition -= Vector3.UnitY * (labelGap * _ratioGraphDatas.Count);
        data.ratioLabel.sceneObject.GetBelow<UISprite>(hiddenToo: true)?.color = data.color;
        totalRatio += data.ratio;
        _ratioGraphDatas[data.key] = data;
        _ratioAnimation.Enqueue(data);
    }

    public void AllRemoveRatioItem()
    {
        foreach (var data in _ratioGraphDatas.Values)
        {
            data.ratioSprite.sceneObject.Destroy();
            data.ratioLabel.sceneObject.Destroy();
        }
        _ratioGraphDatas.Clear();
        _ratioAnimation.Clear();
        (_cachedRatioGraphData, totalRatio, _isAnimationStart) = (null, 0, false);
    }

    public void AnimationStart() => _isAnimationStart = true;

    protected override void EachFrame()
    {
        if (!_isAnimationStart)
            return;
        if (_cachedRatioGraphData == null && !_ratioAnimation.TryDequeue(out _cachedRatioGraphData))
        {
            _isAnimationStart = false;
            return;
        }

        var data = _cachedRatioGraphData;
        var end = data.begin + (data.ratio / 100);
        data.ratioSprite.fillAmount = Math.Min(Math.Max(data.ratioSprite.fillAmount, data.begin) + (Clock.delta / animateTime), end);
        if (data.ratioSprite.fillAmount < end)
            return;
        data.ratioLabel.sceneObject.active = data.ratio > 0;
        _cachedRatioGraphData = null;
    }
}

public enum eRatioGraphType { OFFENCE, DEFENCE }

/// <summary>Shows how much of a boxer's strength lies in each punch, and how well he stands each of them.</summary>
public sealed class RatioGraphUpdater : SceneComponent
{
    static readonly (string Key, string Name, StatType Power, StatType Resist)[] Punches =
    [
        ("JAB", "Common_Jab_Name", StatType.POWER_JAB, StatType.RESIST_JAB), ("HOOK", "Common_Hook_Name", StatType.POWER_HOOK, StatType.RESIST_HOOK),
        ("UPPER", "Common_Uppercut_Name", StatType.POWER_UPPERCUT, StatType.RESIST_UPPERCUT),
    ];

    Func<StatType, long>? _levelOf;

    public UIRatioGraph _graph = null!;
    public UILabel? _title;
    public eRatioGraphType _type;
    public Color japColor, hookColor, upperColor;

    /// <summary>Shares in whole hundredths that always make a whole; of nothing, each punch has a third.</summary>
    public static int[] SharesOf(IReadOnlyList<long> levels)
    {
        var sum = levels.Sum();
        if (sum < 1)
            return [33, 33, 34];
        var (jab, hook) = ((int)Math.Round(100.0 * levels[0] / sum), (int)Math.Round(100.0 * levels[1] / sum));
        return [jab, hook, 100 - jab - hook];
    }

    /// <param name="levelOf">The boxer's value of a stat.</param>
    public void Refresh(Func<StatType, long> levelOf)
    {
        _levelOf = levelOf;
        _title?.SetTextWithId($"Scene_Profile_Style_{_type}");
        var shares = SharesOf([.. Punches.Select(punch => levelOf(_type == eRatioGraphType.OFFENCE ? punch.Power : punch.Resist))]);
        Color[] colours = [japColor, hookColor, upperColor];
        _graph.AllRemoveRatioItem();
        for (var i = 0; i < Punches.Length; i++)
            if (shares[i] > 0)
                _graph.AddRatioItem(Punches[i].Key, StringTable.Instance.GetItem(Punches[i].Name), shares[i], colours[i]);
        _graph.AnimationStart();
    }

    /// <summary>From the punches that he throws to those that he takes, and back.</summary>
    public void OnClickType()
    {
        _type = _type == eRatioGraphType.OFFENCE ? eRatioGraphType.DEFENCE : eRatioGraphType.OFFENCE;
        if (_levelOf != null)
            Refresh(_levelOf);
    }
}
