namespace Game.Features.Leagues.Glance;

/// <summary>Matches of the player, the latest first.</summary>
public sealed class UIMatchRecordTab : UITabPanel
{
    public UIRecyclingScrollView _scrollView = null!;
    public SceneObject recordEmptyNotice = null!;

    public override void OnEnterPanel(Intent intent)
    {
        var matches = (intent.Get(UIChampionPopup.RECORD_LIST) ?? []).OrderByDescending(match => match.MATCH_DATE).ToList();
        recordEmptyNotice.active = matches.Count == 0;
        _scrollView.Initialization(matches.Count, (item, index) => item.GetComponent<UIDefenseRecordListItem>()?.Init(matches[index], ShowAgain, static _ => { }));
    }

    void ShowAgain()
    {
        if (!isGone)
            _scrollView.RefreshAll();
    }
}
