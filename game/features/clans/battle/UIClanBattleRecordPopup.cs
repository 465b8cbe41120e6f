namespace Game.Features.Clans.Battle;

/// <summary>All attacks of a battle, most of them to be watched again, and what each clan and each fighter did.</summary>
public sealed class UIClanBattleRecordPopup : UIPopupActivity
{
    public const string PREFAB_NAME = "ClanBattleRecordPopup";

    /// <summary>Of the battle that runs; else of the last one, which <see cref="ClanManager.RestoredClanMatchBattleInfo"/> names.</summary>
    public static readonly IntentKey<bool> CURRENT_CLAN_BATTLE_RECORD = new();

    /// <summary>Opens on the attacks, not on the numbers.</summary>
    public static readonly IntentKey<bool> IS_EVENT_TAB_ON = new();

    bool _isCurrentInfo = true;

    /// <summary>The finished battle that is shown.</summary>
    ClanMatchBattleInfo? _recentClanMatchBattleInfo;

    public UITabButton events = null!, stats = null!;
    public UIClanBattleRecordCurrentEventInfo eventsPage = null!;
    public UIClanBattleRecordCurrentStatsInfo statsPage = null!;
    public UIClanBattleRecordToolTip _toolTip = null!;
    public UILabel _myName = null!, _enemyName = null!, _myScore = null!, _enemyScore = null!;
    public UIResourceTexture _myMark = null!, _enemyMark = null!;

    static ClanManager Clans => ClanManager.instance;

    /// <summary>Whoever has watched an attack again comes back to the list of them.</summary>
    /// <param name="isCurrent">Of the battle that runs.</param>
    public static void ShowAfterReplay(bool isCurrent)
    {
        if (!Clans.IS_REPLAY_ON)
            return;
        Clans.IS_REPLAY_ON = false;
        UIPopupUtil.ShowPopup(PREFAB_NAME, new() { { CURRENT_CLAN_BATTLE_RECORD, isCurrent }, { IS_EVENT_TAB_ON, true } });
    }

    public override void OnCreate(Intent it)
    {
        _isCurrentInfo = !it.Contains(CURRENT_CLAN_BATTLE_RECORD) || it.Get(CURRENT_CLAN_BATTLE_RECORD);
        (events.onTrigger, stats.onTrigger) = (_ => SetTab(isEvents: true), _ => SetTab(isEvents: false));
        SetTexts(_isCurrentInfo);
        if (_isCurrentInfo)
            ShowCurrent();
        else
            ShowRecent();
        Clans.SendClanMatchReplayInfo(isRecent: !_isCurrentInfo, (_, attacks) => eventsPage.ShowReplayEventsList(attacks ?? []));
        SetTab(it.Get(IS_EVENT_TAB_ON));
    }

    /// <summary>Whoever looked at a profile comes back here, to the same page.</summary>
    public override Intent Backup() => new() { { CURRENT_CLAN_BATTLE_RECORD, _isCurrentInfo }, { IS_EVENT_TAB_ON, eventsPage.sceneObject.active } };

    void SetTab(bool isEvents) => (events.isChecked, stats.isChecked, eventsPage.sceneObject.active, statsPage.sceneObject.active) = (isEvents, !isEvents, isEvents, !isEvents);

    void SetTexts(bool isCurrent)
    {
        stats._buttonText[0].text = StringTable.Instance.GetItem(isCurrent ? "Popup_ClanBattleRecord_TapButton_CurrentStats_On" : "Popup_RecentClanBattleRecord_TapButton_RecentStats_On");
        stats._buttonText[1].text = StringTable.Instance.GetItem(isCurrent ? "Popup_ClanBattleRecord_TapButton_CurrentStats_Off" : "Popup_RecentClanBattleRecord_TapButton_RecentStats_Off");
        events._buttonText[0].text = StringTable.Instance.GetItem(isCurrent ? "Popup_ClanBattleRecord_TapButton_CurrentEvents_On" : "Popup_RecentClanBattleRecord_TapButton_RecentEvents_On");
        events._buttonText[1].text = StringTable.Instance.GetItem(isCurrent ? "Popup_ClanBattleRecord_TapButton_CurrentEvents_Off" : "Popup_RecentClanBattleRecord_TapButton_RecentEvents_Off");
    }

    void ShowCurrent()
    {
        if (Clans.ClanBattleVersusTotalInfo is not { versus_info: { } battle } all)
            return;
        var isFirst = Clans.isMyClan(battle.clan_idx_1);
        var (one, two) = ((battle.clan_Name_1, battle.clan_SymbolMarkId_1, battle.clan_star_1), (battle.clan_Name_2, battle.clan_SymbolMarkId_2, battle.clan_star_2));
        ShowHead(isFirst ? one : two, isFirst ? two : one);
        statsPage.CalculateCurrentTotalMemberStats(all.member_list);
    }

    void ShowRecent()
    {
        _recentClanMatchBattleInfo = Clans.RestoredClanMatchBattleInfo;
        if (_recentClanMatchBattleInfo is not { } last)
            return;
        ShowHead((last.name, last.symbol_mark_id, last.clan_point), (last.enemy_name, last.enemy_symbol_mark_id, last.enemy_clan_point));
        ClanService.RequestClanBattleHistory(Clans.ClanIdx, (_, numbers) =>
        {
            if (!isGone && numbers != null)
                statsPage.CalculateRecentTotalMemberStats(numbers);
        });
    }

    void ShowHead((string Name, string Mark, int Points) mine, (string Name, string Mark, int Points) theirs)
    {
        _myName.text = mine.Name;
        _enemyName.text = theirs.Name;
        _myScore.text = $"{mine.Points}";
        _enemyScore.text = $"{theirs.Points}";
        (_myMark.textureAssetPath, _enemyMark.textureAssetPath) = (ClanManager.ClanMarkPath + mine.Mark, ClanManager.ClanMarkPath + theirs.Mark);
    }
}

/// <summary>Tells whoever rests on it how points are won.</summary>
public sealed class UIClanBattleRecordToolTip : SceneComponent
{
    public UICommonToolTipHelper tip = null!;

    protected override void Created()
    {
        (tip._titieKey, tip._descriptionKey) = ("Popup_ClanBattleRecord_Tooltip_ScoreInfo_Title", "Popup_ClanBattleRecord_Tooltip_ScoreInfo");
        tip.CONVERT_DESC = static key => StringTable.Instance.Format(key, ClanManager.PointsOfRounds) ?? "";
    }
}
