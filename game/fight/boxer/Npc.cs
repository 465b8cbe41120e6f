namespace Game.Fight.Boxer;

/// <summary>Knows the opponents of the tables, and whom of them the player fights.</summary>
public sealed class Npc : MonoSingleton<Npc>
{
    readonly Dictionary<int, AIPlayerData> _players = [];

    // They go with the scene, so that the next player meets nobody whom he did not choose.
    AIPlayerData? _selected;
    int _selectArcadeNpcID;

    /// <summary>The opponent of this match; none for one who belongs to another player.</summary>
    public static AIPlayerData? selected => available ? instance._selected : null;

    /// <summary>Whom the player wants to fight next.</summary>
    public static int selectArcadeNpcID
    {
        get => available ? instance._selectArcadeNpcID : ArcadeNpcTable.InvalidNpcId;
        set => instance._selectArcadeNpcID = value;
    }

    public static ArcadeNpcData? arcadeNpcData => selected is { } npc ? ArcadeNpcTable.Instance.GetNpcData(npc.Npc_ID) : null;

    public static NpcMissionData? selectedMission => selected?.MissionData;

    /// <summary>He was given what he asked for, and has paid for it.</summary>
    public static bool isMissionDone => selected is { } npc && ArcadeProgressManager.instance.GetClearData(npc.Npc_ID) is { isMissionDone: true };

    /// <summary>What he still asks for. Other kinds of matches have the same opponents, and ask for nothing.</summary>
    public static NpcMissionData? openMission => GameManager.matchType == MatchType.ARCADE && !isMissionDone ? selectedMission : null;

    /// <summary>Brings an opponent to the player's ring. An unknown one changes nothing.</summary>
    public static void InitArcadeCharacter(int id)
    {
        if (instance.GetNpcData(id) is not { } npc)
            return;

        Leave();
        instance._selected = npc;
        new CharacterApplyDataBuilder().SetPlayerData(npc).Build(GameManager.enemy);
    }

    /// <summary>The next opponent belongs to another player.</summary>
    public static void Leave()
    {
        if (available)
            instance._selected = null;
        (breakTimeAction, playLogs) = (default, null);
    }

    /// <summary>How often the player to whom the opponent belongs chose health and rage in a break. His boxer does as he would.</summary>
    public static (int Health, int Rage) breakTimeAction { get; private set; }

    /// <summary>What that player did so far, as far as his boxer fights by it.</summary>
    public static List<PlayLog>? playLogs { get; private set; }

    public static void ApplyBreakTimeAction(int hpRecoveryCount, int rageCount) => breakTimeAction = (hpRecoveryCount, rageCount);

    public static void SetPlayLog(List<PlayLog>? logs) => playLogs = logs;

    public bool IsExist(int id) => ArcadeNpcTable.Instance.Exists(id);

    public AIPlayerData? GetNpcData(int id)
    {
        if (!_players.TryGetValue(id, out var player) && ArcadeNpcTable.Instance.GetNpcData(id) is { } row)
            _players[id] = player = new AIPlayerDataBuilder(row).Build();
        return player;
    }

    /// <summary>What he calls across the ring before the next round: a line of his own, or one that anybody may use.</summary>
    public static string GetNextRoundMessage() => StringTable.Instance.GetItem(
        arcadeNpcData is { Scripts: { Count: > 0 } lines }
            ? $"InGameBreakEnd_Guide_NpcNextRound_{RandomSource.looks.Pick(lines)}"
            : $"{Constants.instance.ProvokeStringId}{RandomSource.looks.Range(1, Constants.instance.ProvokeStringCount + 1):00}");

    public override void OnReset()
    {
        Leave();
        _selectArcadeNpcID = ArcadeNpcTable.InvalidNpcId;
        _players.Clear();
    }
}
