using CoachRow = Rules.Training.Coach;

namespace Game.Features.Training.Coach;

public sealed partial class TrainingManager          // TrainingManager.Scripts.cs: what the coaches say
{
    /// <summary>A coach has so many lines at most for each thing that he may be doing.</summary>
    const int MostLines = 10;

    /// <summary>Keys of all lines, by coach and by what he is doing.</summary>
    readonly Dictionary<int, Dictionary<CoachScriptState, List<string>>> messagePool = [];

    /// <summary>The lines of whoever spoke last, and which of them it was.</summary>
    Dictionary<CoachScriptState, List<string>> curScriptMap = [];
    CoachScriptState scriptState;
    int scriptIdx;
    string _curPlaySoundName = "";

    /// <summary>What a coach may be doing, by which he chooses his words.</summary>
    public enum CoachScriptState
    {
        NOT_EMPLOY,
        REST,
        STAT_WORK,
        STAT_WORK_DONE,
        LIMIT,
        ALL_LIMIT,
        MASTER,

        /// <summary>These three follow something that the player has just done.</summary>
        POPUP_EMPLOY_RESULT,
        POPUP_SELECT_STAT,
        POPUP_STAT_WORK_RESULT,
    }

    /// <summary>How much of what a coach trains waits for a higher level of the player.</summary>
    enum eTrainingLimitBreak
    {
        Invalid,
        Limit,
        AllLimit,
    }

    public CoachScriptState GetScriptState() => scriptState;

    /// <summary>Another of his lines each time.</summary>
    public string GetCoachScript(int coach_id, CoachScriptState state)
    {
        (curScriptMap, scriptState) = (messagePool.GetValueOrDefault(coach_id) ?? [], state);
        var lines = Math.Max(1, curScriptMap.GetValueOrDefault(state)?.Count ?? 0);
        scriptIdx = (scriptIdx + RandomSource.looks.Range(1, Math.Max(2, lines))) % lines;
        return FillCurrentScript(coach_id);
    }

    /// <summary>The same line once more: the time that it names has gone on.</summary>
    public string FillCurrentScript(int coach_id) => StringTable.Instance.Format("Scene_Coach_SpeechBubble_BaseTextColor",
        string.Format(CultureInfo.InvariantCulture, GetCurrentScript(), ArgumentOf(coach_id), GetCoachStatus(coach_id)?.GetRemainTime().ToString(1))) ?? "";

    /// <summary>He greets, or counts along while he works.</summary>
    public void SoundPlay(CoachRow coach, eTaskType state) => SoundPlay(GetSoundName(coach, state));

    /// <summary>What a coach trains, in a word and in a sentence.</summary>
    public static string getTrainingTypeString(CoachRow coach) => CategoryOf(coach) is { } category ? StringTable.Instance.GetItem($"Common_StatsCategory_{category}") : "";

    public static string getTrainingCategoryString(CoachRow coach) => CategoryOf(coach) is { } category ? StringTable.Instance.GetItem($"Common_StatsCategory_Desc_{category}") : "";

    void InitCoachScript()
    {
        if (messagePool.Count > 0)
            return;

        foreach (var coach in CoachTable.Instance.Coaches.Values)
            messagePool[coach.Coach_ID] = Enum.GetValues<CoachScriptState>().ToDictionary(state => state, state => Enumerable.Range(1, MostLines)
                .Select(n => $"{coach.ScriptTypeID}_{state}_{n}").TakeWhile(key => StringTable.Instance.GetItem(key) != StringTable.ErrorString).ToList());
    }

    string GetCurrentScript() => curScriptMap.GetValueOrDefault(scriptState)?.ElementAtOrDefault(scriptIdx) is { } key ? StringTable.Instance.GetItem(key) : "";

    static string GetSoundName(CoachRow coach, eTaskType state) => state == eTaskType.REST ? coach.DefaultSound : coach.WaitSound;

    /// <summary>Nobody talks into what another coach says.</summary>
    void SoundPlay(string soundName)
    {
        if (soundName.Length == 0)
            return;

        Sounds.Stop(_curPlaySoundName);
        _curPlaySoundName = soundName;
        Sounds.Play(soundName);
    }

    /// <summary>While he works, he speaks of that, whatever else he could teach.</summary>
    public CoachScriptState StateOf(CoachRow coach) => GetCoachStatus(coach.Coach_ID) switch
    {
        null => CoachScriptState.NOT_EMPLOY,
        { TaskState: not eTaskType.REST } status => isWorkDone(status) ? CoachScriptState.STAT_WORK_DONE : CoachScriptState.STAT_WORK,
        _ when isTotallyComplete(coach) => CoachScriptState.MASTER,
        _ => GetLimitBreakState(coach) switch
        {
            eTrainingLimitBreak.AllLimit => CoachScriptState.ALL_LIMIT,
            eTrainingLimitBreak.Limit => CoachScriptState.LIMIT,
            _ => CoachScriptState.REST,
        },
    };

    /// <summary>He has nothing left to teach.</summary>
    static bool isTotallyComplete(CoachRow coach) => StatsOf(coach).TrueForAll(IsHighest);

    static eTrainingLimitBreak GetLimitBreakState(CoachRow coach)
    {
        var stats = StatsOf(coach);
        var limited = stats.Count(stat => !IsHighest(stat) && stat.IsStatLimitBreak());
        return limited == 0 ? eTrainingLimitBreak.Invalid : limited == stats.Count ? eTrainingLimitBreak.AllLimit : eTrainingLimitBreak.Limit;
    }

    static List<StatItem?> StatsOf(CoachRow coach) => coach.TrainableStats.ConvertAll(row => AccountDataManager.UserData?.LevelStat.GetValueOrDefault(row.Stats_ID));

    static bool IsHighest(StatItem? stat) => stat?.IsMaxLevel() == true;

    /// <summary>The first that waits for a higher level of the player.</summary>
    static StatItem? GetLimitBreakStatItem(List<TrainableStat> stats) =>
        stats.Select(row => AccountDataManager.UserData?.LevelStat.GetValueOrDefault(row.Stats_ID)).FirstOrDefault(TessalyExtension.IsStatLimitBreak);

    /// <summary>The stat that he trains, the stats that he could train, or the level that the player needs for more.</summary>
    string ArgumentOf(int coachId)
    {
        var stats = CoachTable.Instance.GetCoach(coachId)?.TrainableStats ?? [];
        return scriptState switch
        {
            CoachScriptState.STAT_WORK or CoachScriptState.STAT_WORK_DONE => StringTable.Instance.GetStatName((StatType)(GetCoachStatus(coachId)?.TaskValue ?? 0)),
            CoachScriptState.LIMIT or CoachScriptState.ALL_LIMIT => $"{CommonLogicFunc.GetStatLimitBreakLevel(GetLimitBreakStatItem(stats))}",
            _ => StringTable.Instance.GetStatsName(stats.Select(row => row.Stats_ID)),
        };
    }

    /// <summary>By the first stat that he trains.</summary>
    static string? CategoryOf(CoachRow coach) =>
        coach.TrainableStats is [var first, ..] && StringTableExtension.StatCategoryOf(first.Stats_ID) is { Length: > 0 } category ? category : null;
}
