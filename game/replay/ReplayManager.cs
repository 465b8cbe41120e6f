namespace Game.Replay;

/// <summary>Records matches in the older format, which some league results still carry.</summary>
public sealed class ReplayManager : MonoSingleton<ReplayManager>
{
    /// <summary>Matches of these types are recorded.</summary>
    public MatchType[] _possibleGameType = [MatchType.RANKER, MatchType.SOCIAL, MatchType.PROMOTER];

    public bool recording { get; private set; }

    public ReplayVideo currentRecord { get; private set; } = new();

    /// <summary>Empties the record, so its match must have been sent.</summary>
    public void OnStartRecord(MatchUserProfile? player, MatchUserProfile? enemy)
    {
        currentRecord.ActionList = [];
        (currentRecord.Player1, currentRecord.Player2) = (player, enemy);
        recording = _possibleGameType.Contains(GameManager.matchType);
    }

    public void OnStopRecord() => recording = false;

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

    public override void OnReset() => recording = false;

    /// <summary>While a boxer lies on the canvas the referee's count is the clock.</summary>
    static float FireTime(ACTION_TYPE type) => type switch
    {
        ACTION_TYPE.WAKE_UP => GameManager.downCount,
        ACTION_TYPE.GAME_RESULT => GameManager.isCleanKO ? 0 : Constants.DownRecovery.RecoveryTime + 3,
        _ => GameTime.totalRoundTime,
    };
}
