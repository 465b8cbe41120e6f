namespace Game.Features.Matches.Eventmodes.Screens;

/// <summary>All that runs for a while: event modes, the ladder of the week, and the boss of these days.</summary>
public sealed class UIEventModeListPanel : UIPanelActivity
{
    /// <summary>Stand in a column. Those that nobody needs stay away.</summary>
    public UIEventModeListItem[] _listListItemList = [];

    public override void OnEnter()
    {
        base.OnEnter();
        AccountDataManager.InitViewCharacter();
        GameManager.player.OrNull()?.Idle("Lobby");
        MakeItemList();
    }

    public override void Refresh() => MakeItemList();

    void MakeItemList()
    {
        var events = EventModeManager.instance;
        events.UpdateEventState();
        foreach (var item in _listListItemList)
            item.ResetAll();

        var free = new Queue<UIEventModeListItem>(_listListItemList);
        foreach (var mode in events.ACTIVATED_EVENT_LIST)
            if (free.TryDequeue(out var item))
                item.Set(mode, MakeItemList, isMissionPopup: false);
        if (EventLeagueManager.instance.selectedEventLeagueInfo is { } ladder && free.TryDequeue(out var row))
            row.SetWay("ranking", "Ladder", "Scene_EventDifficultySelectMode_Title", "SubMatch_Ladder", ladder.EventEndDate, false, () => GameManager.Goto("EventDifficultySelectMode"));
        if (ContentsUnlock.IsUnlock("BossBattle") && GameSceneManager.IsOpen($"{GameSceneType.BossBattleMain}") && free.TryDequeue(out row))
        {
            var hasNews = events.BossBattleViewModel_List.Any(boss => NotificationManager.StoryBossBattle.IsLit(boss.EventModeID));
            row.SetWay("megapunch", "Bosses", "Scene_BossBattleList_Title", "EventMode_Bosses", null, hasNews, BossBattleManager.Open);
            if (BossBattleManager.instance.Season is { } boss && !CommonUtil.IsExpired(boss.end_date))
                row.SetBossBattleEventInfo(boss);
        }
    }
}
