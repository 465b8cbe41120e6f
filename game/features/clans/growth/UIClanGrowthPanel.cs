namespace Game.Features.Clans.Growth;

/// <summary>How the clan grows: its sponsors, who gives, how it stands among others, and what waits for the player today.</summary>
public sealed class UIClanGrowthPanel : UIPanelActivity
{
    enum eTabState
    {
        ClanInfo, Member, SeasonRank,
    }

    eTabState _tabState;
    List<ClanInfo>? _season;

    public UITabButton[] tabs = [];
    public UIClanSponsorDonationLevelInfo _clanInfoTab = null!;
    public UIRecyclingScrollView _scrollView = null!;
    public UIClanBoxes boxes = null!;

    /// <summary>A gift of the player has just filled a box.</summary>
    public SceneObject celebration = null!;

    /// <summary>What waits: the box of the day, and the one that yesterday's gifts have filled.</summary>
    public UICustomButton _dayBoxBtn = null!, _donateButton = null!;
    public UILabelHelper _textHasLevel = null!;
    public UISprite _spriteHasBox = null!;
    public SceneObject _objSeasonRewardMark = null!;

    /// <summary>Where the clan stands in the season of gifts, and how its battles went.</summary>
    public UILabelHelper _clanMySeasonRankInfo = null!, _battles = null!;

    static ClanManager Clans => ClanManager.instance;

    public override void OnEnter()
    {
        base.OnEnter();
        for (var n = 0; n < tabs.Length; n++)
        {
            var tab = (eTabState)n;
            tabs[n].onTrigger = _ => SetTab(tab);
        }
        celebration.active = Clans.isHappyUpgradeEventOccured;
        if (Clans.isHappyUpgradeEventOccured)
            ClanObjectController.AllCharacterSendEvent("HappyUpgrade");
        Clans.isHappyUpgradeEventOccured = false;
        Refresh();
        Clans.GetMyClanInfo(Clans.ClanIdx, _ => WhileShown(Refresh), isJustCheck: false);
    }

    public override IBackup Backup() => new BackUpData(_tabState);

    public override void Restore(IBackup? backup)
    {
        if (backup is BackUpData data)
            SetTab(data.Tab);
    }

    public void OnDailyReward() => Take(UIClanBoxes.DailyBox, Clans.RequestClanDailyReward);

    public void OnGetClanBox() => Take(UIClanBoxes.BoxOf(ClanRewardTable.Instance.GetDonationLevel(Clans.clanRewardInfo?.LastDonationPoint ?? 0)), Clans.RequestClanBoxReward);

    public void OnInfoDailyReward() => UIPopupShortcut.ShowBoxDetailViewPopup(UIClanBoxes.DailyBox?.BoxID ?? 0);

    public void OnShowClanStatusPopup() => UIPopupUtil.ShowPopup(UIClanStatsPopup.NAME);

    public void OnShowClanSponsorInfoPopup() => UIPopupUtil.ShowPopup(UIClanSponsorScrollPopup.NAME);

    /// <summary>What the season pays, or what the last one has paid.</summary>
    public void OnClickSeason() => UIPopupUtil.ShowPopup(Clans.clanRewardInfo is { HasSeasonReward: true } ? UIClanSeasonRewardPopup.NAME : UIClanInfoSeasonRewardPopup.NAME,
        new() { { UIPopupActivity.ON_OK, (OnClickAction)Refresh } });

    public override void Refresh()
    {
        var waiting = Clans.clanRewardInfo;
        boxes.Show(0);
        _clanInfoTab.RefreshClanSponsorDonationPoint([]);
        _dayBoxBtn.isEnabled = waiting is { HasDailyReward: true };
        _donateButton.isEnabled = waiting is { HasDonationReward: true };
        var level = ClanRewardTable.Instance.GetDonationLevel(waiting?.LastDonationPoint ?? 0);
        _textHasLevel.SetTextWithId(level > 0 ? "Clan_Growth_Yesterday" : "Clan_Growth_NoBox", [level]);
        _spriteHasBox.SetSprite(UIClanBoxes.BoxOf(Math.Max(1, level))?.BoxImage);
        _objSeasonRewardMark.active = waiting is { HasSeasonReward: true };
        _battles.DoRefresh([Clans.clanInfo?.clanmatch_total_win_count, Clans.clanInfo?.clanmatch_total_count]);
        _clanMySeasonRankInfo.DoRefresh([Clans.clanSeasonRankInfo?.ClanRank, Clans.clanSeasonRankInfo?.ClanPoint]);
        SetTab(_tabState);
    }

    void SetTab(eTabState tab)
    {
        _tabState = tab;
        for (var n = 0; n < tabs.Length; n++)
            tabs[n].isChecked = n == (int)tab;
        _clanInfoTab.sceneObject.active = tab == eTabState.ClanInfo;
        _scrollView.sceneObject.active = tab != eTabState.ClanInfo;
        if (tab == eTabState.Member)
        {
            var givers = Clans.clanMemberList.OrderByDescending(member => member.DONATION_POINT).ToList();
            ShowRows(givers, (row, member, place) => row.Show(place, member, member.DONATION_POINT, () => UIPanelManager.ShowProfilePanel(member.MemberIdx)));
        }
        else if (tab == eTabState.SeasonRank && _season != null)
            ShowRows(_season, (row, clan, _) => row.Show(clan, static () => { }));
        else if (tab == eTabState.SeasonRank)
            ClanManager.RequestClanSeasonLeaderBoard(clans => WhileShown(() =>
            {
                _season = clans;
                SetTab(_tabState);
            }));
    }

    void ShowRows<T>(List<T> rows, Action<UIClanPlace, T, int> fill) => _scrollView.Initialization(rows.Count, (entry, index) =>
    {
        if (entry.GetComponent<UIClanPlace>() is { } row && index < rows.Count)
            fill(row, rows[index], index + 1);
    });

    /// <summary>Boxes may hold gear, which needs room.</summary>
    void Take(BoxData? box, Action<Action<List<GameItemReward>>> request)
    {
        if (box != null && UIPopupShortcut.CheckGearInventory(box.InventoyCheckValue, skipPopup: false, null))
            request(rewards =>
            {
                GearPotentialPowerManager.instance.CheckAllOpeningPotentialOptionsPossible();
                ClanObjectController.AllCharacterSendEvent("DailyReward");
                UIPopupUtil.ShowBoxOpenPopup(box.BoxID, rewards);
                WhileShown(Refresh);
            });
    }

    void WhileShown(Action action)
    {
        if (!isGone && sceneObject.isShown)
            action();
    }

    sealed record BackUpData(eTabState Tab) : IBackup;
}
