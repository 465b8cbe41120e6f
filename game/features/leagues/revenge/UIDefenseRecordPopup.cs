namespace Game.Features.Leagues.Revenge;

/// <summary>Who challenged the player's boxer while he was away, and whom he fought himself, the latest first.</summary>
public sealed class UIDefenseRecordPopup : UIPopupActivity
{
    public static readonly IntentKey<List<MatchLogItem>> RECORDS = new();

    List<MatchLogItem> record_list = [];

    public UIRecyclingScrollView _scrollView = null!;
    public SceneObject recordEmptyNotice = null!;
    public UILabel title = null!, emptyMessage = null!;

    /// <summary>Each leads to the other list.</summary>
    public UICustomButton own = null!, defence = null!;

    bool _showsOwn;

    /// <param name="it">"RECORDS" shows others than the player's own.</param>
    public override void OnCreate(Intent it)
    {
        if (it.Get(RECORDS) is { } records)
        {
            Show(records);
            return;
        }

        ShowList(false);
        RevengeMatchManager.instance.RefreshMatchLog(() =>
        {
            if (this.OrNull() != null)
                ShowList(_showsOwn);
        });
    }

    public void OnOwnClick() => ShowList(true);

    public void OnDefenceClick() => ShowList(false);

    /// <summary>What he has seen is no news any more.</summary>
    public override void OnClose() => RevengeMatchManager.instance.OnLeaveDefenseRecord();

    void ShowList(bool showsOwn)
    {
        _showsOwn = showsOwn;
        (own.sceneObject.active, defence.sceneObject.active) = (!showsOwn, showsOwn);
        title.SetTextWithId(showsOwn ? "Popup_DefenseRecord_Tab_Own" : "Popup_DefenseRecord_Title");
        emptyMessage.SetTextWithId(showsOwn ? "Popup_DefenseRecord_EmptyOwn" : "Popup_DefenseRecord_Empty");
        Show(showsOwn ? RevengeMatchManager.instance.OffenseLog : RevengeMatchManager.instance.DefenseLog);
    }

    void Show(IEnumerable<MatchLogItem> matches)
    {
        record_list = [.. matches.OrderByDescending(match => match.MATCH_DATE)];
        recordEmptyNotice.active = record_list.Count == 0;
        _scrollView.Initialization(record_list.Count, (item, index) =>
        {
            if (record_list.ElementAtOrDefault(index) is { } match)
                item.GetComponent<UIDefenseRecordListItem>()?.Init(match);
        });
    }
}
