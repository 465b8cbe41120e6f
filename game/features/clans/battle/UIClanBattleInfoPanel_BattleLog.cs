namespace Game.Features.Clans.Battle;

/// <summary>All battles of the clan, the newest first, and how many of them it won.</summary>
public sealed class UIClanBattleInfoPanel_BattleLog : SceneComponent
{
    enum eResultKey
    {
        Win, Lose, Draw, Total,
    }

    static readonly string[] _resultCountIDs =
    [
        "Scene_ClanBattleInfo_BattleLog_TotalWin", "Scene_ClanBattleInfo_BattleLog_TotalLose", "Scene_ClanBattleInfo_BattleLog_TotalDraw", "Scene_ClanBattleInfo_BattleLog_TotalPlay",
    ];

    static readonly string[] _resultNoDataIDs =
    [
        "Scene_ClanBattleInfo_BattleLog_TotalWin_NoData", "Scene_ClanBattleInfo_BattleLog_TotalLose_NoData", "Scene_ClanBattleInfo_BattleLog_TotalDraw_NoData",
        "Scene_ClanBattleInfo_BattleLog_TotalPlay_NoData",
    ];

    List<ClanMatchBattleInfo> _battlelogInfoList = [];

    public UIRecyclingScrollView scrollView = null!;

    /// <summary>In the order of <see cref="eResultKey"/>.</summary>
    public UILabelHelper[] totals = [];
    public SceneObject noRecord = null!;

    public void Set(IReadOnlyList<ClanMatchBattleInfo>? list)
    {
        _battlelogInfoList = [.. (list ?? []).OrderByDescending(battle => battle.match_date)];
        noRecord.active = list is { Count: 0 };

        // The clan may have points from before: four times nothing would deny them.
        totals.SafeSetActives(_battlelogInfoList.Count > 0);
        Show(eResultKey.Win, _battlelogInfoList.Count(battle => battle.clan_point > battle.enemy_clan_point));
        Show(eResultKey.Lose, _battlelogInfoList.Count(battle => battle.clan_point < battle.enemy_clan_point));
        Show(eResultKey.Draw, _battlelogInfoList.Count(battle => battle.clan_point == battle.enemy_clan_point));
        Show(eResultKey.Total, _battlelogInfoList.Count);
        scrollView.Initialization(_battlelogInfoList.Count, (entry, index) =>
        {
            if (index < _battlelogInfoList.Count)
                entry.GetComponent<UIClanBattleInfo_BattleLogListlItem>()?.Set(_battlelogInfoList[index], isLast: index == 0);
        });
    }

    void Show(eResultKey key, int count) => totals[(int)key].SetTextWithId((count > 0 ? _resultCountIDs : _resultNoDataIDs)[(int)key], [count]);
}

/// <summary>A battle that is over. Of the last one all attacks can be seen again.</summary>
public sealed class UIClanBattleInfo_BattleLogListlItem : SceneComponent
{
    ClanMatchBattleInfo? _battle;

    public UILabel own = null!, ownScore = null!, enemy = null!, enemyScore = null!, date = null!;
    public UIResourceTexture ownMark = null!, enemyMark = null!;
    public SceneObject won = null!, lost = null!, drawn = null!, more = null!;

    public void Set(ClanMatchBattleInfo battle, bool isLast)
    {
        _battle = battle;
        (own.text, ownScore.text, enemy.text, enemyScore.text) = (battle.name, $"{battle.clan_point}", battle.enemy_name, $"{battle.enemy_clan_point}");
        date.text = StringTable.Instance.Format("Clan_Battle_Info_Ago", (CommonUtil.UTCNow - battle.match_date).ToString(1), battle.player_count) ?? "";
        (ownMark.textureAssetPath, enemyMark.textureAssetPath) = (ClanManager.ClanMarkPath + battle.symbol_mark_id, ClanManager.ClanMarkPath + battle.enemy_symbol_mark_id);
        (won.active, lost.active, drawn.active) = (battle.clan_point > battle.enemy_clan_point, battle.clan_point < battle.enemy_clan_point, battle.clan_point == battle.enemy_clan_point);
        more.active = isLast;
    }

    public void OnClickButton()
    {
        ClanManager.instance.RestoredClanMatchBattleInfo = _battle;
        UIPopupUtil.ShowPopup(UIClanBattleRecordPopup.PREFAB_NAME, new() { { UIClanBattleRecordPopup.CURRENT_CLAN_BATTLE_RECORD, false } });
    }
}
