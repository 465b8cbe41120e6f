namespace Game.Features.Clans.Battle;

/// <summary>All battles of the clan, the newest first, and how many of them it won.</summary>
public sealed class UIClanBattleInfoPanel_BattleLog : SceneComponent
{
    enum eResultKey
    {
        Win, Lose, Draw, Total,
    }

    public UIRecyclingScrollView scrollView = null!;

    /// <summary>In the order of <see cref="eResultKey"/>.</summary>
    public UILabelHelper[] totals = [];
    public SceneObject noRecord = null!;

    public void Set(IEnumerable<ClanMatchBattleInfo> list)
    {
        var battles = list.OrderByDescending(battle => battle.match_date).ToList();
        noRecord.active = battles.Count == 0;
        Show(eResultKey.Win, battles.Count(battle => battle.clan_point > battle.enemy_clan_point));
        Show(eResultKey.Lose, battles.Count(battle => battle.clan_point < battle.enemy_clan_point));
        Show(eResultKey.Draw, battles.Count(battle => battle.clan_point == battle.enemy_clan_point));
        Show(eResultKey.Total, battles.Count);
        scrollView.Initialization(battles.Count, (entry, index) =>
        {
            if (index < battles.Count)
                entry.GetComponent<UIClanBattleInfo_BattleLogListlItem>()?.Set(battles[index], isLast: index == 0);
        });
    }

    void Show(eResultKey key, int count) => totals[(int)key].SetTextWithId(count > 0 ? key switch
    {
        eResultKey.Win => "Scene_ClanBattleInfo_BattleLog_TotalWin",
        eResultKey.Lose => "Scene_ClanBattleInfo_BattleLog_TotalLose",
        eResultKey.Draw => "Scene_ClanBattleInfo_BattleLog_TotalDraw",
        _ => "Scene_ClanBattleInfo_BattleLog_TotalPlay",
    } : key switch
    {
        eResultKey.Win => "Scene_ClanBattleInfo_BattleLog_TotalWin_NoData",
        eResultKey.Lose => "Scene_ClanBattleInfo_BattleLog_TotalLose_NoData",
        eResultKey.Draw => "Scene_ClanBattleInfo_BattleLog_TotalDraw_NoData",
        _ => "Scene_ClanBattleInfo_BattleLog_TotalPlay_NoData",
    }, [count]);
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

    public void OnClickButton()
    {
        ClanManager.instance.RestoredClanMatchBattleInfo = _battle;
        UIPopupUtil.ShowPopup(UIClanBattleRecordPopup.PREFAB_NAME, new() { { UIClanBattleRecordPopup.CURRENT_CLAN_BATTLE_RECORD, false } });
    }
}
