namespace Game.Features.Lobby.Alarms;

/// <summary>What the buttons of the lobby speak of: which feature is asked whether there is something to do.</summary>
public enum eStatusType
{
    None = -1,
    Achievement, Event, Staff, SeasonPass, CRMGroup, PromoterMatch, Guide, FightClubBattle, EventModeMatch, GroupMatch, SubScription, EventInfoTraction,
    RegularMission, TargetMission, MatchSchedule, TrophyComplete, MissionPass, ClanBossAppear, ClanBossAppearEnd, StepSeasonPass, TodayStaff, FriendInvite,
    LeagueUpMatch,
}

/// <summary>
/// The buttons with which the lobby tells what is worth doing now. The table says which there are and what leads where, the server may change
/// its rows, and <see cref="AlarmKinds"/> asks the features. Whoever changes what a button tells calls <see cref="RefreshUI"/>.
/// </summary>
public sealed class AlarmSequenceManager : MonoSingleton<AlarmSequenceManager>
{
    public static readonly IntentKey<List<AlarmSequenceGroupOperationData>> ALARMSEQ_GROUP_OPERATION = new();
    public static readonly IntentKey<List<AlarmSequenceGroupData>> ALARMSEQ_GROUP_DATA = new();
    public static readonly IntentKey<List<AlarmSequenceStatusData>> ALARMSEQ_STATUS_DATA = new();

    /// <summary>The buttons of each scene, from the top.</summary>
    readonly Dictionary<string, List<AlarmGroup>> _groups = [];

    /// <summary>Something that the buttons tell has changed.</summary>
    public event Action? Changed;

    public IReadOnlyList<AlarmGroup> GetGroups(string sceneName) => _groups.GetValueOrDefault(sceneName) ?? [];

    public void RefreshUI(bool rePosition) => Changed?.Invoke();

    public override void Init(Intent it)
    {
        var table = AlarmSequenceTable.Instance;
        var groups = Merge(table.AlarmSequenceGroup, it.Get(ALARMSEQ_GROUP_DATA)).ToLookup(row => row.AlarmSequenceGroupID);
        var states = Merge(table.AlarmSequenceStatus, it.Get(ALARMSEQ_STATUS_DATA)).ToLookup(row => row.AlarmSequenceID);
        _groups.Clear();
        foreach (var scene in Merge(table.AlarmSequenceGroupOperation, it.Get(ALARMSEQ_GROUP_OPERATION)))
            _groups.TryAdd(scene.AlarmSequenceGroupOperationSceneName,
            [
                .. scene.SetAlarmSequenceGroupIDLeftList.Where(groups.Contains).Select(id => new AlarmGroup(
                    [.. groups[id].OrderBy(row => row.SwitchOrder).Select(row => new AlarmTurn(row.SwitchTime, [.. states[row.SetAlarmSequenceID].OrderBy(state => state.StatusOrder)]))])),
            ]);
    }

    public override void OnReset() => _groups.Clear();

    /// <summary>A row of the server takes the place of its namesake, or removes it.</summary>
    static List<T> Merge<T>(List<T> rows, List<T>? sent) where T : AlarmSequenceBaseData =>
        [.. rows.Where(row => sent?.Exists(other => other.Primarykey == row.Primarykey) != true).Concat(sent ?? []).Where(row => row.DataUseCheck)];
}

/// <summary>A button: what it tells in turn.</summary>
public sealed record AlarmGroup(IReadOnlyList<AlarmTurn> Turns)
{
    /// <summary>What there is to tell now.</summary>
    public List<AlarmTurn> Active => [.. Turns.Where(turn => turn.State != null)];
}

/// <summary>Something that a button tells, for so many seconds before the next has its turn.</summary>
public sealed record AlarmTurn(int Seconds, IReadOnlyList<AlarmSequenceStatusData> States)
{
    /// <summary>The first state that holds says how it looks and where it leads; none when there is nothing to tell.</summary>
    public AlarmSequenceStatusData? State => States.FirstOrDefault(AlarmKinds.IsActive);
}
