namespace Game.Features.Matches.Revenge;

/// <summary>Who challenged the player's boxer while he was away, and whom he fought himself, the latest first. From here he pays them back.</summary>
public sealed class UIDefenseRecordPanel : UIPanelActivity
{
    public enum eTabID { Defence, Own }

    /// <summary>A match moved star points, or none.</summary>
    public enum eRecordSlotType { TrophyColor, TrophyZero }

    /// <summary>How each of them is told.</summary>
    public static readonly string[] LABEL_SCORE_STRING_KEY_ARRAY = ["Popup_DefenseRecord_RecordSlot_ResultTrophyColor", "Popup_DefenseRecord_RecordSlot_ResultTrophyZero"];

    /// <summary>The panel does not outlive a match.</summary>
    sealed record Place(eTabID Tab, long? Match, bool OnlyRevenge) : IBackup;

    List<MatchLogItem> record_list = [];

    /// <summary>Where the list stands again after a replay, a profile or a revenge; none: at its top.</summary>
    long? selectedMatchSN;
    eTabID _tab;

    public UITabButton[] _tabButtons = [];
    public UIRecyclingScrollView _scrollView = null!;
    public SceneObject recordEmptyNotice = null!;
    public UILabel emptyMessage = null!;

    /// <summary>Leaves only those who can be paid back.</summary>
    public UIToggle _revengeCheck = null!;
    public SceneObject revengeOnly = null!;

    /// <summary>Its text has places for matches won and fought.</summary>
    public UILabelHelper balance = null!;
    public UILabel balanceTitle = null!;
    public ProgressBar balanceBar = null!;

    static RevengeMatchManager Log => RevengeMatchManager.instance;

    public override void OnEnter()
    {
        base.OnEnter();
        foreach (var tab in _tabButtons)
            tab.onTrigger = pressed =>
            {
                selectedMatchSN = null;
                ShowTab((eTabID)pressed.tabID);
            };
        ShowTab(_tab);
        Log.RefreshMatchLog(ShowAgain);
        var (all, news) = (Log.DefenseLog, Log.DefenseLog.FindAll(Log.IsNewMatchLog));
        LogManager.UserAction(LogBase.ActionName.DEFENSERECORD_VIEW,
            [.. LogManager.Player, $"{news.Count(match => match.WIN)}", $"{news.Count(match => !match.WIN)}", $"{all.Count(match => match.WIN)}", $"{all.Count(match => !match.WIN)}"]);
    }

    public override IBackup Backup() => new Place(_tab, selectedMatchSN, _revengeCheck.value);

    public override void Restore(IBackup? backup)
    {
        if (backup is not Place place)
            return;

        // The box forgets the match when it changes.
        _revengeCheck.value = place.OnlyRevenge;
        selectedMatchSN = place.Match;
        ShowTab(place.Tab);
    }

    /// <summary>What he has seen is no news any more.</summary>
    public override void OnExit()
    {
        base.OnExit();
        Log.OnLeaveDefenseRecord();
    }

    public void OnClickRevengeListCheck()
    {
        selectedMatchSN = null;
        ShowTab(_tab);
    }

    /// <param name="matchSN">0: no match any more.</param>
    void OnSelectListItem(long matchSN) => selectedMatchSN = matchSN == 0 ? null : matchSN;

    void ShowTab(eTabID tab)
    {
        _tab = tab;
        foreach (var button in _tabButtons)
            button.isChecked = button.tabID == (int)tab;

        var all = tab == eTabID.Own ? Log.OffenseLog : Log.DefenseLog;
        revengeOnly.active = tab == eTabID.Defence;
        balanceTitle.SetTextWithId(tab == eTabID.Own ? "Popup_DefenseRecord_BalanceOwn" : "Popup_DefenseRecord_Balance");
        balance.DoRefresh([all.Count(match => match.WIN), all.Count]);
        balanceBar.value = all.Count == 0 ? 0 : all.Count(match => match.WIN) / (float)all.Count;
        emptyMessage.SetTextWithId(tab == eTabID.Own ? "Popup_DefenseRecord_EmptyOwn" : all.Count > 0 ? "Popup_DefenseRecord_NoRevenge" : "Popup_DefenseRecord_Empty");

        record_list = [.. all.Where(match => tab == eTabID.Own || !_revengeCheck.value || match.CanRevenge).OrderByDescending(match => match.MATCH_DATE)];
        RefreshScrollList();
        AutoScroll();
    }

    void ShowAgain()
    {
        if (!isGone && sceneObject.isShown)
            ShowTab(_tab);
    }

    void RefreshScrollList()
    {
        (recordEmptyNotice.active, _scrollView.sceneObject.active) = (record_list.Count == 0, record_list.Count > 0);
        _scrollView.Initialization(record_list.Count, (item, index) =>
        {
            if (record_list.ElementAtOrDefault(index) is { } match)
                item.GetComponent<UIDefenseRecordListItem>()?.Init(match, ShowAgain, OnSelectListItem);
        });
    }

    void AutoScroll()
    {
        if (selectedMatchSN is { } chosen && record_list.FindIndex(match => match.MATCH_SN == chosen) is >= 0 and var place)
            _scrollView.MoveTo(place);
    }
}
