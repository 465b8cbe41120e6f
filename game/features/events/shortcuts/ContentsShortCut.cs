namespace Game.Features.Events.Shortcuts;

/// <summary>A kind of match that costs no energy, so that it goes on when the player has none left.</summary>
/// <param name="Icon">A sprite.</param>
/// <param name="TitleID">Its name and what waits there are texts.</param>
/// <param name="IsAvailable">Something is left to do there.</param>
/// <param name="Progress">How much of it is done, of how much; none where it never ends.</param>
/// <param name="Ask">Asks the server how far the player is, and says whether it knew.</param>
/// <param name="Told">What there is to say once it has answered.</param>
public sealed record ContentsShortCut(
    string Icon, string TitleID, string DescID, Func<bool> IsAvailable, Func<(int Done, int All)>? Progress, Action Go, Action<Action<bool>>? Ask = null, Func<string>? Told = null)
{
    static readonly ContentsShortCut[] _all =
    [
        new("league", "Scene_LeagueUpdateMode_Title", "ContentsShortCut_Series", () => LeagueUpManager.Instance is { IS_PLAYING: true, series: not null },
            () => (LeagueUpManager.Instance.PLAYER_WIN_COUNT, LeagueUpManager.Instance.series?.RequiredWinCnt ?? 1), LeagueUpManager.Instance.Open),
        new("events", "Scene_EventModeList_Title", "ContentsShortCut_EventMode", () => EventModeManager.instance.IsContentsShortCutAvailable, () => EventTasks, GoToEvent),
        new("ticket_boss", "SubMatch_Bosses", "SubMatch_Bosses_Hint", () => BossBattleManager.instance.EntriesLeft > 0,
            () => (BossBattleManager.BossBattleEnterChanceMaxCount - BossBattleManager.instance.EntriesLeft, BossBattleManager.BossBattleEnterChanceMaxCount), BossBattleManager.Open),
        new("ticket", "Alarm_PromoterName", "ContentsShortCut_Promoter", () => PromoterMatchManager.instance.IsAlarmSequenceStatusDataActivated(3), null,
            () => GameManager.Goto("SelectMatchMode")),
        new("glove", "Opened_Lessons", "ContentsShortCut_Lessons", () => ContentsUnlock.IsUnlock("Lessons") && Lessons is var (done, all) && done < all, () => Lessons,
            () => GameManager.Goto("TrainingStageList")),
        new("glove", "Opened_RivalLeague", "ContentsShortCut_Rival", () => NotificationManager.RivalLeague.ShowNotificationMarkIcon(""),
            () => (RivalLeagueManager.Instance.INFO.MyRivalLeaguePlayCount, RivalLeagueManager.Instance.InOneCyclePlayableCountMax), () => GameManager.Goto(GameSceneType.RivalLeagueMemberList),
            isKnown => RivalLeagueManager.Instance.SendRivalMatchRankData(isKnown), () => $"{RivalLeagueManager.Instance.Standing} · {RivalLeagueManager.Instance.TimeLeft}"),
        new("league", "Opened_MasterLeague", "ContentsShortCut_Master", () => MasterLeagueManager.instance.OnEventEnableMasterLeagueMatch, null,
            () => MasterLeagueManager.instance.SendMasterLeagueHub(() => GameManager.Goto(GameSceneType.MasterLeagueHub))),
        new("friends", "SubMatch_Friends", "ContentsShortCut_Friends", () => QuorinsFriend.Instance.Count > 0, null, () => GameManager.Goto("SocialMode")),
    ];

    /// <summary>Whatever the player can do without energy, the most urgent first.</summary>
    public static List<ContentsShortCut> Available => [.. _all.Where(way => way.IsAvailable())];

    /// <summary>At once to the one where something is left.</summary>
    static void GoToEvent()
    {
        if (EventModeManager.instance.MISSION_UNCOMPLETED_EVENT_LIST is [var only])
            only.MoveEventModeMain();
        else
            GameManager.Goto("EventModeList");
    }

    /// <summary>Of all event modes that run.</summary>
    static (int Done, int All) EventTasks
    {
        get
        {
            var (events, running) = (EventModeManager.instance, EventModeManager.instance.ACTIVATED_EVENT_LIST.Where(mode => mode.IS_SEASON_ON).ToList());
            return (running.Sum(mode => events.GetRewardedMissionCount(mode.EventModeListIndex)), running.Sum(mode => events.GetTotalMissionCount(mode.EventModeListIndex)));
        }
    }

    static (int Done, int All) Lessons
    {
        get
        {
            var lessons = TrainingStageTable.Instance.GetTrainingStageListDataAll()
                .Where(row => row.IsShow && AchievementTable.Instance.GetTrainingStageAchievementData(row.StageID) != null).ToList();
            return (lessons.Count(TrainingStageListPanel.IsRewarded), lessons.Count);
        }
    }
}
