namespace Game.Replay;

// ReplayManager.Playing.cs   the clock of a tape, and how it comes here
// ReplayManager.Files.cs     for developers

/// <summary>
/// The older kind of record: a tape of what the boxers did. Some leagues still send it. When it is played, the match is fought again by
/// the same commands, with the recorded results.
/// </summary>
public sealed partial class ReplayManager : MonoSingleton<ReplayManager>
{
    public enum eVideoState { None, Record, Replay }

    /// <summary>Matches of these types are recorded.</summary>
    public MatchType[] _possibleGameType = [MatchType.RANKER, MatchType.SOCIAL, MatchType.PROMOTER];

    [Runtime] public eVideoState currentVideoState { get; private set; }

    public bool recording => currentVideoState == eVideoState.Record;

    public bool replaying => currentVideoState == eVideoState.Replay;

    [Runtime] public ReplayVideo currentRecord { get; private set; } = new();

    public override bool destroyOnLoad => false;

    public bool IsRecordable(MatchType type) => _possibleGameType.Contains(type);

    /// <summary>Empties the tape, so its match must have been sent.</summary>
    public void OnStartRecord(MatchUserProfile? player, MatchUserProfile? enemy)
    {
        currentRecord.ActionList = [];
        (currentRecord.Player1, currentRecord.Player2) = (player, enemy);
        currentVideoState = IsRecordable(GameManager.matchType) ? eVideoState.Record : eVideoState.None;
    }

    public void OnStopRecord()
    {
        if (recording)
            currentVideoState = eVideoState.None;
    }

    public void AddEventListener(Character? character, ACTION_TYPE type, string param)
    {
        if (!recording || character == null)
            return;

        var owner = GameManager.IsPlayer(character) ? currentRecord.Player1 : currentRecord.Player2;
        currentRecord.ActionList!.Add(new()
        {
            ActionPlayer = owner?.MemberIdx ?? 0, ActionType = type, ActionParam = param, FireTime = FireTime(type),
        });
    }

    /// <summary>While a boxer lies on the canvas the referee's count is the clock.</summary>
    static float FireTime(ACTION_TYPE type) => type switch
    {
        ACTION_TYPE.WAKE_UP => GameManager.downCount,
        ACTION_TYPE.GAME_RESULT => GameManager.isCleanKO ? 0 : Constants.DownRecovery.RecoveryTime + 3,
        _ => GameTime.totalRoundTime,
    };
}
