namespace Game.UI.Widgets.Counters;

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
