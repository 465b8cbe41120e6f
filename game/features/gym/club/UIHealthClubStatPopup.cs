namespace Game.Features.Gym.Club;

/// <summary>All stats that machines train, of one boxer.</summary>
public sealed class UIHealthClubStatPopup : SceneComponent
{
    List<StatItem> listCurStat = [];
    int _boxer;

    public UIRecyclingScrollView _scrollView = null!;

    public void SetStatPopup(int curCharId)
    {
        var stats = HealthClubManager.GetStatData(curCharId);
        (_boxer, listCurStat) = (curCharId, [.. HealthClubManager.HealthClubStats.Select(stats.GetStat)]);
        sceneObject.active = true;
        _scrollView.Initialization(listCurStat.Count, OnScrolling);
    }

    void OnScrolling(UIRecyclingListItem item, int index) => item.GetComponent<UIHealthClubStatItem>()?.SetStatData(listCurStat[index], _boxer);
}
