namespace Game.Replay;

// NewReplayManager.Wandering.cs   where the boxers go
// NewReplayManager.Loading.cs     fetches a record, and leads to the ring and back
// NewReplayManager.Watching.cs    while a record plays
// NewReplayManager.Files.cs       for developers

/// <summary>
/// Writes down what happens in a match. At its end the events become the record that goes to the server with the result; what
/// later events of the same moment made pointless is left out.
/// </summary>
public sealed partial class NewReplayManager : MonoSingleton<NewReplayManager>
{
    static readonly IntentKey<bool> SAVES_REPLAYS = new(FeatureSwitches.SavesReplays);

    /// <summary>What was written of the running or the last match, in its order.</summary>
    [Runtime] public List<NewReplayEvent> events { get; private set; } = [];

    public MatchUserProfile? playerProfile, enemyProfile;

    /// <summary>The server wants finished records.</summary>
    public static bool isEnabled { get; private set; } = true;

    /// <summary>The one being written, or the last.</summary>
    [Runtime] public NewReplayData? replayData { get; set; }

    [Runtime] public bool isRecording { get; private set; }

    /// <summary>Whether an event would be kept.</summary>
    public static bool isWriting => available && instance.isRecording;

    public override bool destroyOnLoad => false;

    /// <summary>Takes from the game data whether replays are kept.</summary>
    public override void Init(Intent it) => isEnabled = !it.Contains(SAVES_REPLAYS) || it.Get(SAVES_REPLAYS);

    /// <summary>A match that was left halfway has no record, and one that was watched does not go on in the next match.</summary>
    public override void OnReset()
    {
        isRecording = false;
        ReplayManager.instance.OnEndReplay();
    }

    public void StartRecording(MatchUserProfile? player, MatchUserProfile? enemy, string backgroundName)
    {
        replayData = new(player, enemy, backgroundName);
        events = [];
        isRecording = true;
        _walk = null;
    }

    /// <summary>Outside a match nothing is written.</summary>
    public static void Record(NewReplayEvent e)
    {
        if (isWriting)
            instance.events.Add(e);
    }

    public void RemoveLastRecordOfType(NewReplayEventType type)
    {
        if (isRecording && events.FindLastIndex(e => e.type == type) is >= 0 and var last)
            events.RemoveAt(last);
    }

    /// <summary>Whether what waits goes on when the latest cut-scene is over.</summary>
    public static void ChangeLastSequenceResume(bool resume)
    {
        if (available && instance.events.FindLast(e => e is NewReplayEventPlaySequence) is NewReplayEventPlaySequence sequence)
            sequence.resume = resume;
    }

    public void SetStageIntro(string? sequenceName) => replayData?.stageIntroSequenceName = sequenceName;

    public void SetIntroRinggirlName(string? sequenceName) => replayData?.introRinggirlName = sequenceName;

    public void SetIntroPlayerName(string? sequenceName) => replayData?.introPlayerName = sequenceName;

    public void SetIntroNpcName(string? sequenceName) => replayData?.introNpcName = sequenceName;

    public void StopRecording()
    {
        if (!isRecording)
            return;
        isRecording = false;
        EndWalk();
        replayData!.records = ConvertAndCompressRecords(events);
        if (!isEnabled)
            replayData = null;
    }

    public static List<NewReplayRecordEvent> ConvertAndCompressRecords(List<NewReplayEvent> events) => [.. Compress(events).Select(e => e.ToRecord())];

    /// <summary>Events of one moment form a run, in which later ones may replace earlier ones. A barrier ends the run.</summary>
    public static List<NewReplayEvent> Compress(List<NewReplayEvent> events)
    {
        var kept = new List<NewReplayEvent>(events.Count);
        var pending = new List<NewReplayEvent>();
        var moment = float.MinValue;
        for (var i = 0; i < events.Count; i++)
        {
            var e = events[i];
            pending.RemoveAll(e.NeedReplace);
            pending.Add(e);

            var isLast = i == events.Count - 1;
            if (!isLast && events[i + 1].fireTime == moment && !e.PauseGame())
                continue;
            if (!isLast)
                moment = events[i + 1].fireTime;
            kept.AddRange(pending);
            pending.Clear();
        }
        return kept;
    }
}
