namespace Game.Features.Player.Pages;

/// <summary>A group of stats under its name and title.</summary>
public sealed class UIProfileStatsListItem : SceneComponent
{
    public UILabel _name = null!, _title = null!;

    /// <summary>As many as the largest group has.</summary>
    public UIRowStatInfo[] _rowStatList = [];

    public void Initialization(string name, string title)
    {
        _name.text = name;
        _title.SetTextWithId(title);
    }

    public void RefreshItem(UserStatSystemBase stats, int boxer, StatType[] group) => _rowStatList.Fill(group, (row, type) => row.Show(stats, boxer, type));
}
