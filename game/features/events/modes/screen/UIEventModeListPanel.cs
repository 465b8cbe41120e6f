namespace Game.Features.Events.Modes.Screen;

/// <summary>All that runs for a while: event modes, the ladder of the week, and the boss of these days.</summary>
public sealed class UIEventModeListPanel : UIPanelActivity
{
    public UIEventModeListItem[] items = [];

    /// <summary>What is open to the player now, in its order.</summary>
    static List<EventWay> Ways
    {
        get
        {
            var events = EventModeManager.instance;
            var ways = events.ACTIVATED_EVENT_LIST.Select(mode => new EventWay("events", mode.TitleKey, mode.CurEventModeNode.EVENT_MODE_RULE_DESC, mode.FINISH_TIME,
                events.HaveUnRewardedMission(mode.EventModeListIndex), mode.MoveEventModeMain)).ToList();
            if (EventLeagueManager.instance.selectedEventLeagueInfo is { } ladder)
                ways.Add(new("ranking", "Scene_EventDifficultySelectMode_Title", "SubMatch_Ladder", ladder.EventEndDate, false, () => GameManager.Goto("EventDifficultySelectMode")));
            if (ContentsUnlock.IsUnlock("BossBattle") && GameSceneManager.IsOpen($"{GameSceneType.BossBattleMain}"))
                ways.Add(new("ticket_boss", "Scene_BossBattleList_Title", "EventMode_Bosses", null, events.BossBattleViewModel_List.Any(boss => boss.IsExistGetReward),
                    BossBattleManager.Open));
            return ways;
        }
    }

    public override void OnEnter()
    {
        base.OnEnter();
        AccountDataManager.InitViewCharacter();
        GameManager.player.OrNull()?.Idle("Lobby");
        Refresh();
    }

    public override void Refresh()
    {
        var ways = Ways;
        for (var i = 0; i < items.Length; i++)
            items[i].Set(ways.ElementAtOrDefault(i), Refresh);
    }
}

/// <summary>A way to something that runs for a while.</summary>
/// <param name="Title">Its name and a word on it are keys.</param>
/// <param name="HasGift">Something waits there.</param>
public sealed record EventWay(string Icon, string Title, string Desc, DateTime? End, bool HasGift, Action Go);

/// <summary>One of them.</summary>
public sealed class UIEventModeListItem : SceneComponent
{
    EventWay? _way;
    Action? _onRefresh;

    public UISprite icon = null!;
    public UILabel title = null!, desc = null!;
    public UIRemainTime time = null!;
    public SceneObject badge = null!;

    public void Set(EventWay? way, Action onRefresh)
    {
        (_way, _onRefresh) = (way, onRefresh);
        sceneObject.active = way != null;
        if (way == null)
            return;

        icon.spriteName = way.Icon;
        title.SetTextWithId(way.Title);
        desc.SetTextWithId(way.Desc);
        badge.active = way.HasGift;
        time.sceneObject.active = way.End != null;
        if (way.End is { } end)
            time.Set(end);
    }

    public void OnClickListItem() => _way?.Go();

    protected override void Enabled() => time.Finished += OnEventRefresh;

    protected override void Disabled() => time.Finished -= OnEventRefresh;

    void OnEventRefresh() => _onRefresh?.Invoke();
}
