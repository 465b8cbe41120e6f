namespace Game.Features.Leagues.Revenge;

/// <summary>Who challenged the player's boxer while he was away, the latest first.</summary>
public sealed class UIDefenseRecordPopup : UIPopupActivity
{
    public static readonly IntentKey<List<MatchLogItem>> RECORDS = new();

    List<MatchLogItem> record_list = [];

    public UIRecyclingScrollView _scrollView = null!;
    public SceneObject recordEmptyNotice = null!;

    /// <param name="it">"RECORDS" shows others than the player's own.</param>
    public override void OnCreate(Intent it)
    {
        if (it.Get(RECORDS) is { } records)
        {
            Show(records);
            return;
        }

        Show(RevengeMatchManager.instance.DefenseLog);
        RevengeMatchManager.instance.RefreshMatchLog(() =>
        {
            if (this.OrNull() != null)
                Show(RevengeMatchManager.instance.DefenseLog);
        });
    }

    /// <summary>What he has seen is no news any more.</summary>
    public override void OnClose() => RevengeMatchManager.instance.OnLeaveDefenseRecord();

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
