namespace Game.Features.Clans.Battle;

/// <summary>The clan in the season of battles: who won most points, how its battles ended, and where it stands among others.</summary>
public sealed class UIClanBattleInfoPanel : UIPanelActivity
{
    enum eCategory
    {
        ClanMember, BattleLog, SeasonRanking,
    }

    eCategory _currentTab;

    public UITabButton[] _tabs = [];
    public UIRecyclingScrollView places = null!, battles = null!;
    public SceneObject nothing = null!;
    public UILabelHelper title = null!, rank = null!, balance = null!;

    /// <summary>Until the season ends.</summary>
    public UIRemainTime season = null!;

    /// <summary>Who leads the clan, or the best clan of all.</summary>
    public UISprite portrait = null!;
    public UILabel _masterName = null!;
    public UILabelHelper _clanName = null!;

    static ClanManager Clans => ClanManager.instance;

    public override void OnEnter()
    {
        base.OnEnter();
        for (var n = 0; n < _tabs.Length; n++)
        {
            var tab = (eCategory)n;
            _tabs[n].onTrigger = _ => SetTab(tab);
        }
        title.DoRefresh([Clans.ClanBattleSeasonNumber]);
        season.Set(Clans.ClanBattleSeasonEndDate);
        SetTab(_currentTab);
        Clans.RequestClanMatchBattleLog(Look);
        Clans.RequestClanMatchClanRanking(Look);
        if (!Clans.isExistClanMasterinRankers)
            Clans.RequestClanHubRanker(_ => Look());
    }

    public override IBackup Backup() => new BackupData(_currentTab);

    public override void Restore(IBackup? backup)
    {
        if (backup is BackupData data)
            SetTab(data.Tab);
    }

    public void OnClickTip() => UIPopupUtil.ShowPopup(UIClanBattleSeasonRankingRewardInfoPopup.NAME);

    public void OnClickDuel() => UIClanWarPanel.Open();

    static void Challenge(string clan)
    {
        if (clan != Clans.clanInfo?.Name)
            UIClanWarPanel.Challenge(clan);
    }

    void Look()
    {
        if (!isGone && sceneObject.isShown)
            SetTab(_currentTab);
    }

    void SetTab(eCategory tab)
    {
        _currentTab = tab;
        for (var n = 0; n < _tabs.Length; n++)
            _tabs[n].isChecked = n == (int)tab;
        (places.sceneObject.active, battles.sceneObject.active) = (tab != eCategory.BattleLog, tab == eCategory.BattleLog);
        var count = tab switch
        {
            eCategory.ClanMember => ShowMembers(),
            eCategory.BattleLog => ShowBattles(),
            _ => ShowClans(),
        };
        nothing.active = count == 0;

        var log = Clans.ClanMatchBattleInfoList;
        balance.DoRefresh([log.Count(battle => battle.clan_point > battle.enemy_clan_point), log.Count(battle => battle.clan_point < battle.enemy_clan_point),
            log.Count(battle => battle.clan_point == battle.enemy_clan_point)]);
        rank.DoRefresh([Clans.ClanMatchMyRankInfo?.Rank, Clans.ClanMatchMyRankInfo?.score]);
        ShowMaster(tab == eCategory.SeasonRanking);
    }

    int ShowMembers()
    {
        var members = Clans.clanMemberList.OrderByDescending(member => member.clan_point).ThenByDescending(member => member.SCORE).ToList();
        places.Initialization(members.Count, (entry, index) =>
        {
            if (members.ElementAtOrDefault(index) is { } member)
                entry.GetComponent<UIClanPlace>()?.Show(index + 1, member, member.clan_point, () => UIPanelManager.ShowProfilePanel(member.MemberIdx));
        });
        return members.Count;
    }

    int ShowBattles()
    {
        var log = Clans.ClanMatchBattleInfoList;
        battles.Initialization(log.Count, (entry, index) =>
        {
            if (index < log.Count)
                entry.GetComponent<UIClanBattleInfo_BattleLogListlItem>()?.Set(log[index], isLast: index == 0);
        });
        return log.Count;
    }

    int ShowClans()
    {
        var clans = Clans.ClanMatchClanRankList;
        places.Initialization(clans.Count, (entry, index) =>
        {
            if (index < clans.Count)
                entry.GetComponent<UIClanPlace>()?.Show(clans[index], Challenge);
        });
        return clans.Count;
    }

    /// <param name="ofBest">Of the best clan.</param>
    void ShowMaster(bool ofBest)
    {
        var best = Clans.TopRankingClanMasterProfile;
        var own = Clans.ClanHubRankers.GetValueOrDefault(eClanHubRanker.Master);
        _masterName.text = (ofBest ? best?.userprofiledata.userName : own?.UserName ?? Clans.GetClanMemberName(Clans.MasterIdx)) ?? "";
        if (ofBest && best != null)
            portrait.SetPortrait(new BasePlayerDataBuilder(best).Build());
        else
            portrait.SetPortrait(new BasePlayerDataBuilder(own).Build());
        _clanName.SetTextWithId(ofBest ? "Scene_ClanBattleInfo_ClanBattleSeasonRank_TopClanName" : "Scene_ClanHub_Production_Master_Title", [Clans.ClanMatchClanRankList.FirstOrDefault()?.clan_name]);
    }

    sealed record BackupData(eCategory Tab) : IBackup;
}

/// <summary>A battle that is over. Of the last one all attacks can be seen again.</summary>
public sealed class UIClanBattleInfo_BattleLogListlItem : SceneComponent
{
    ClanMatchBattleInfo? _battle;

    public UILabel enemy = null!, score = null!, date = null!;
    public UIResourceTexture mark = null!;
    public SceneObject won = null!, lost = null!, drawn = null!, more = null!;

    public void Set(ClanMatchBattleInfo battle, bool isLast)
    {
        _battle = battle;
        (enemy.text, score.text) = (battle.enemy_name, $"{battle.clan_point} : {battle.enemy_clan_point}");
        date.text = StringTable.Instance.Format("Clan_Battle_Info_Ago", (CommonUtil.UTCNow - battle.match_date).ToString(1), battle.player_count) ?? "";
        mark.textureAssetPath = ClanManager.ClanMarkPath + battle.enemy_symbol_mark_id;
        (won.active, lost.active, drawn.active) = (battle.clan_point > battle.enemy_clan_point, battle.clan_point < battle.enemy_clan_point, battle.clan_point == battle.enemy_clan_point);
        more.active = isLast;
    }

    public void OnClickButton() => UIPopupUtil.ShowPopup(UIClanBattleRecordPopup.PREFAB_NAME,
        new() { { UIClanBattleRecordPopup.CURRENT_CLAN_BATTLE_RECORD, false }, { UIClanBattleRecordPopup.BATTLE, _battle } });
}
