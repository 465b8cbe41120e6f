namespace Game.Features.Boxers.Roster;

/// <summary>One stat, and where it comes from.</summary>
public sealed class UIRowStatInfo : SceneComponent
{
    public UILabel _categoryName = null!, _statValue = null!;

    /// <summary>Where there is room for them.</summary>
    public UILabel? _lvUpLabel, _growUpLabel, _gearLabel;

    /// <summary>What gear adds to the whole, on a profile; nothing if it adds nothing.</summary>
    public UILabel? _gearGainLabel;

    /// <summary>How far his own levels can bring it.</summary>
    public UILabelHelper? _mostLabel;

    public void Show(UserStatSystemBase stats, int boxer, StatType type)
    {
        var (level, growth, gear) = UIStatsPopup.GetUIStatShares(stats, boxer, type);
        _categoryName.text = StringTable.Instance.GetStatName(type);
        _statValue.text = Text(level + growth + gear);
        _lvUpLabel?.text = Text(level);
        _growUpLabel?.text = Text(growth);
        _gearLabel?.text = Text(gear);
        _gearGainLabel?.text = gear > 0 ? $"+{Text(gear)}" : "";
        _mostLabel?.DoRefresh([UIStatsPopup.GetUIStatMost(stats, boxer, type)]);
    }

    static string Text(long value) => value.ToString("N0", CultureInfo.InvariantCulture);
}
