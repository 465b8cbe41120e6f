namespace Game.Features.Lobby.Alarms;

/// <summary>
/// The buttons with which the lobby tells what is worth doing now. The table says which there are and what leads where, and the server may
/// change its rows. Whoever changes what a button tells calls <see cref="RefreshUI"/>.
/// </summary>
public sealed class AlarmSequenceManager : MonoSingleton<AlarmSequenceManager>
{
    /// <summary>The feature whose state lights a button.</summary>
    public enum eStatusType
    {
        None = -1,
        Achievement, Event, Staff, SeasonPass, CRMGroup, PromoterMatch, Guide, FightClubBattle, EventModeMatch, GroupMatch, SubScription, EventInfoTraction,
        RegularMission, TargetMission, MatchSchedule, TrophyComplete, MissionPass, ClanBossAppear, ClanBossAppearEnd, StepSeasonPass, TodayStaff, FriendInvite,
        LeagueUpMatch,
    }

    public static readonly IntentKey<List<AlarmSequenceGroupOperationData>> ALARMSEQ_GROUP_OPERATION = new();
    public static readonly IntentKey<List<AlarmSequenceGroupData>> ALARMSEQ_GROUP_DATA = new();
    public static readonly IntentKey<List<AlarmSequenceStatusData>> ALARMSEQ_STATUS_DATA = new();

    public const string EFFECT_RESOUECE_PATH = "prefabs/effects/{0}";

    /// <summary>In the order of their rows: a scene takes the first whose condition holds.</summary>
    readonly List<AlarmSequenceViewModel> _viewModels = [];

    public bool GetViewModel(string sceneName, [NotNullWhen(true)] out AlarmSequenceViewModel? viewModel) =>
        (viewModel = _viewModels.Find(model => model.TargetSceneName == sceneName && model.CheckSubCondition())) != null;

    public void RefreshUI(bool rePosition)
    {
        if (UIManager.available)
            UIManager.instance.RefreshAlarmSequence(rePosition);
    }

    public override void Init(Intent it)
    {
        var table = AlarmSequenceTable.Instance;
        var groups = Merge(table.AlarmSequenceGroup, it.Get(ALARMSEQ_GROUP_DATA)).ToLookup(row => row.AlarmSequenceGroupID);
        var states = Merge(table.AlarmSequenceStatus, it.Get(ALARMSEQ_STATUS_DATA)).ToLookup(row => row.AlarmSequenceID);
        _viewModels.Clear();
        _viewModels.AddRange(Merge(table.AlarmSequenceGroupOperation, it.Get(ALARMSEQ_GROUP_OPERATION)).Select(row => new AlarmSequenceViewModel(row, groups, states)));
        NotificationManager.AlarmSequenceBackup.ResetDataAll(states.Select(one => one.Key));

        if (UIManager.available && _viewModels.Count > 0)
            UIManager.instance.MakeAlarmSequenceButtons(MostGroups(eShowPositionType.Left), MostGroups(eShowPositionType.TopRight1), MostGroups(eShowPositionType.TopRight2));
    }

    public override void OnReset() => _viewModels.Clear();

    /// <summary>The player has opened the page of an event, which is no news any more.</summary>
    public void OnClickEventPopupTab(int eventUID)
    {
        NotificationManager.AlarmSequence.Set(eStatusType.Event, eventUID);
        NotificationManager.instance.RefreshNotificationIconsAll();
    }

    /// <summary>Marks the tab of an event: the player has not opened it, or something waits there.</summary>
    public static void OnEventSetNoticeIcon(UIEventPopup.EventData tab) => tab.tabButtons.SetNotice(
        EventManager.IsRewardableAttendanceProduct(tab.kEventAttendaceID) ? AlarmSequenceStatusNode.NOTICE_MARK
        : tab.kGameEventData is { } one && EventManager.IsNew(one) ? AlarmSequenceStatusNode.NOTICE_NEW : null);

    int MostGroups(eShowPositionType area) => _viewModels.Max(model => model.GetGroupDataListCount(area));

    /// <summary>A row of the server takes the place of its namesake, or removes it.</summary>
    static List<T> Merge<T>(List<T> rows, List<T>? sent) where T : AlarmSequenceBaseData =>
        [.. rows.Where(row => sent?.Exists(other => other.Primarykey == row.Primarykey) != true).Concat(sent ?? []).Where(row => row.DataUseCheck)];
}
