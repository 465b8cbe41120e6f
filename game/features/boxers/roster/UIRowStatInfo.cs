namespace Game.Features.Boxers.Roster;

/// <summary>One stat, and where it comes from.</summary>
public sealed class UIRowStatInfo : SceneComponent
{
    public UILabel _categoryName = null!, _lvUpLabel = null!, _growUpLabel = null!, _gearLabel = null!, _statValue = null!;

    public void Show(UserStatSystemBase stats, int boxer, StatType type)
    {
        var (level, growth, gear) = UIStatsPopup.GetUIStatShares(stats, boxer, type);
        _categoryName.text = StringTable.Instance.GetItem($"Common_StatsName_{type}");
        (_lvUpLabel.text, _growUpLabel.text, _gearLabel.text, _statValue.text) = (Text(level), Text(growth), Text(gear), Text(level + growth + gear));
    }

    static string Text(long value) => value.ToString("N0", CultureInfo.InvariantCulture);
}
