using CoachRow = Rules.Training.Coach;

namespace Game.Features.Training.Coach;

/// <summary>What the coach is doing. Lessons go on while nobody plays.</summary>
public sealed partial class TrainingManager : MonoSingleton<TrainingManager>
{
    public static readonly IntentKey<List<CoachStatus>> COACHES = new();

    public const string TRAINING_AD_NAME = "SkillTraining";

    readonly Dictionary<int, CoachStatus> _coachStatus = [];

    Routine? _watch;

    /// <summary>What he may be doing, by which he chooses his words.</summary>
    public enum CoachScriptState
    {
        NOT_EMPLOY,
        REST,
        STAT_WORK,
        STAT_WORK_DONE,
        LIMIT,
        ALL_LIMIT,
        MASTER,
    }

    /// <summary>How much of what a coach trains waits for a higher level of the player.</summary>
    enum eTrainingLimitBreak
    {
        Invalid,
        Limit,
        AllLimit,
    }

    /// <summary>The one who is done first comes first.</summary>
    IEnumerable<CoachStatus> GetSortedWorkingList() => GetWorkingList().OrderBy(coach => coach.useEndTime);

    /// <summary>Those who give a lesson.</summary>
    IEnumerable<CoachStatus> GetWorkingList() => _coachStatus.Values.Where(coach => coach.TaskState == eTaskType.WORK_ON_STAT_UP);

    /// <summary>The film that shortens the wait; 0 for none.</summary>
    public static int AdId => AdTable.Instance.Get(TRAINING_AD_NAME)?.ID ?? 0;

    /// <summary>Seconds that a lesson takes at least when a film is offered; none for any.</summary>
    static int? AdCondition => int.TryParse(AdTable.Instance.Get(TRAINING_AD_NAME)?.ParamCondition, CultureInfo.InvariantCulture, out var least) ? least : null;

    public bool IsAdReady() => AdId != 0 && AdManager.instance.IsReady(TRAINING_AD_NAME) && (AdCondition is not { } least || GetTrainingItem()?.UseTime >= least);

    /// <summary>The one who teaches skills.</summary>
    public CoachStatus? GetCoachStatus() => GetCoachStatus(0);

    public CoachStatus? GetCoachStatus(int coachId) => _coachStatus.GetValueOrDefault(coachId);

    /// <summary>The next lesson, or the one that runs.</summary>
    public SkillTrainingItemData? GetTrainingItem() => SkillTrainingTable.Instance.Get(GetCoachStatus()?.currentTrainingID ?? -1);

    public static bool isWorkDone(CoachStatus coach) =>
        coach.TaskState == eTaskType.WORK_ON_STAT_UP_COMPLETED || coach.TaskState == eTaskType.WORK_ON_STAT_UP && CommonUtil.UTCNow >= coach.useEndTime;

    /// <summary>The coaches to see, and those who were hired.</summary>
    public List<CoachRow> GetOrderedCoachList() => [.. CoachTable.Instance.Coaches.Values.Where(coach => coach.isVisible || IsRecruited(coach.Coach_ID)).OrderBy(coach => coach.ShowPriority)];

    /// <summary>All his lessons are done, he could learn more himself, and the player's level allows it.</summary>
    public bool IsCoachUpgradeCondition() => GetCoachStatus() is { TaskState: eTaskType.REST } coach && SkillTrainingCoachTable.Instance.Get(coach.CurrentLevel) is { } level
        && coach.currentTrainingID >= level.MaxTrainingID && SkillTrainingCoachTable.Instance.Exists(coach.CurrentLevel + 1)
        && AccountDataManager.UserData?.Level >= level.UpgradeCondition % 10000;

    /// <summary>He greets, or counts along while he works.</summary>
    public static void SoundPlay(CoachRow coach, eTaskType state) => Sounds.Play(state == eTaskType.REST ? coach.DefaultSound : coach.WaitSound);

    public bool IsRecruited(int coachId) => GetCoachStatus(coachId) != null;

    /// <summary>What he has to say now.</summary>
    public CoachScriptState GetScriptState(CoachRow coach)
    {
        var status = GetCoachStatus(coach.Coach_ID);
        if (status == null)
            return CoachScriptState.NOT_EMPLOY;
        if (status.TaskState != eTaskType.REST)
            return isWorkDone(status) ? CoachScriptState.STAT_WORK_DONE : CoachScriptState.STAT_WORK;

        return isTotallyComplete(coach) ? CoachScriptState.MASTER : GetLimitBreakState(coach) switch
        {
            eTrainingLimitBreak.AllLimit => CoachScriptState.ALL_LIMIT,
            eTrainingLimitBreak.Limit => CoachScriptState.LIMIT,
            _ => CoachScriptState.REST,
        };
    }

    /// <summary>He has nothing left to teach.</summary>
    static bool isTotallyComplete(CoachRow coach) => StatsOf(coach).TrueForAll(IsHighest);

    static eTrainingLimitBreak GetLimitBreakState(CoachRow coach)
    {
        var stats = StatsOf(coach);
        var limited = stats.Count(stat => !IsHighest(stat) && IsLimited(stat));
        return limited == 0 ? eTrainingLimitBreak.Invalid : limited == stats.Count ? eTrainingLimitBreak.AllLimit : eTrainingLimitBreak.Limit;
    }

    static List<StatItem?> StatsOf(CoachRow coach) => coach.TrainableStats.ConvertAll(row => AccountDataManager.UserData?.LevelStat.GetValueOrDefault(row.Stats_ID));

    static bool IsHighest(StatItem? stat) => stat != null && stat.STAT_LEVEL >= CommonLogicFunc.GetMaxStatLevel((StatType)stat.STAT_ID);

    /// <summary>What he says: another of his lines each time.</summary>
    public string GetCoachScript(CoachScriptState state, int coachId = 0)
    {
        var lines = Enumerable.Range(1, 10).Select(n => StringTable.Instance.GetItem($"{CoachTable.Instance.GetCoach(coachId)?.ScriptTypeID}_{state}_{n}"))
            .TakeWhile(line => line != StringTable.ErrorString).ToList();
        var line = lines.Count == 0 ? "" : lines[RandomSource.looks.Range(0, lines.Count)];
        return string.Format(CultureInfo.InvariantCulture, line, ArgumentOf(state, coachId), GetCoachStatus(coachId)?.GetRemainTime().ToText(1));
    }

    /// <summary>The stat that he trains, the stats that he could train, or the level that the player needs for more.</summary>
    string ArgumentOf(CoachScriptState state, int coachId)
    {
        var stats = CoachTable.Instance.GetCoach(coachId)?.TrainableStats ?? [];
        return state switch
        {
            CoachScriptState.STAT_WORK or CoachScriptState.STAT_WORK_DONE => NameOf((StatType)(GetCoachStatus(coachId)?.TaskValue ?? 0)),
            CoachScriptState.LIMIT or CoachScriptState.ALL_LIMIT =>
                $"{CommonLogicFunc.GetStatLimitBreakLevel(GetLimitBreakStatItem(stats))}",
            _ => string.Join(", ", stats.Select(row => NameOf(row.Stats_ID))),
        };
    }

    /// <summary>The first that waits for a higher level of the player.</summary>
    static StatItem? GetLimitBreakStatItem(List<TrainableStat> stats) =>
        stats.Select(row => AccountDataManager.UserData?.LevelStat.GetValueOrDefault(row.Stats_ID)).FirstOrDefault(IsLimited);

    static bool IsLimited(StatItem? stat) => CommonLogicFunc.IsStatLimitBreak(stat, AccountDataManager.UserData?.Level ?? 0);

    static string NameOf(StatType stat) => StringTable.Instance.GetItem($"Common_StatsName_{stat}");

    /// <summary>Whoever holds the record sees what it says now.</summary>
    public void RefreshCoachStatus(CoachStatus? status)
    {
        if (status == null)
            return;

        _coachStatus[status.Coach_ID] = status;
        UpdateNotification();
        RegisterNotification();
    }

    public override void Init(Intent it)
    {
        PushManager.instance.Remind(NotificationGroupItemType.SkillTrainingEnd, () =>
            GetWorkingList().Where(coach => coach.useEndTime > CommonUtil.UTCNow).Min(coach => (DateTime?)coach.useEndTime));
        _coachStatus.Clear();
        foreach (var coach in it.Get(COACHES) ?? [])
            RefreshCoachStatus(coach);
    }

    /// <summary>Something waits at the coach: a lesson that is over, or one that could begin.</summary>
    void UpdateNotification() => NotificationManager.Training.Set(GetCoachStatus() is { } coach
        && (isWorkDone(coach) || coach.TaskState == eTaskType.REST && coach.currentTrainingID < (SkillTrainingCoachTable.Instance.Get(coach.CurrentLevel)?.MaxTrainingID ?? 0)));

    void RegisterNotification()
    {
        StopRoutine(_watch);
        _watch = StartRoutine(NotifyWorkingDone());
    }

    IEnumerator NotifyWorkingDone()
    {
        // Only lessons that end while the player is here are news.
        foreach (var coach in GetSortedWorkingList().Where(coach => coach.useEndTime > CommonUtil.UTCNow).ToArray())
        {
            yield return new WaitFor.RealSeconds((float)Math.Max(0, coach.GetRemainTime().TotalSeconds));
            NotificationManager.Training.Tell(coach.Coach_ID == 0
                ? StringTable.Instance.Format("Banner_TraningComplete_Points", (GetTrainingItem()?.GetPoint ?? 0) * coach.training_count) ?? "" : NameOf((StatType)coach.TaskValue));
            UpdateNotification();
        }
    }
}
