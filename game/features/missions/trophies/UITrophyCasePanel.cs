namespace Game.Features.Missions.Trophies;

/// <summary>The room of the trophies, with a card below each.</summary>
public sealed class UITrophyCasePanel : UIPanelActivity
{
    /// <summary>One of their achievements opens with the room.</summary>
    public static readonly IntentKey<int> AchievementId = new();

    public UITrophyCaseListItem[] items = [];
    public UILabel headline = null!;

    /// <summary>Away while one of them is seen closely.</summary>
    public SceneObject _trophyListRoot = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        RefreshList();
        if (GameManager.GetContext()?.Get(AchievementId) is { } id && AchievementTable.Instance.Get(id) is { } row)
            items.FirstOrDefault(item => item.tabs == row.Tab)?.OnPopup(id);
    }

    public override void Refresh() => RefreshList();

    public void RefreshList()
    {
        var trophies = AchievementTable.Instance.GetTrophyDataList();
        headline.text = StringTable.Instance.Format("Trophies_Won", trophies.Count(TrophyCase.Has), trophies.Count) ?? "";
        for (var i = 0; i < items.Length; i++)
            items[i].Refresh(this, trophies.ElementAtOrDefault(i));
    }
}
