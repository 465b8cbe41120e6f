using Engine;

namespace Desktop;

/// <summary>
/// Boxers of recorded matches fight each other again, the computer in both corners, and winners meet winners until one is left. The records
/// lie in "replays" of the folder that <c>--user</c> names. While there are none, some bouts are fought and recorded first.
/// </summary>
public sealed class MatchSimulationStage : IStage
{
    public string Name => "simulation";

    public void Open()
    {
        BoutStage.LoadRing();
        new SceneObject("MatchSimulation").Add<MatchSimulationController>();
    }
}

/// <summary>Reads the records, and brings the boxers into the ring two by two.</summary>
public sealed class MatchSimulationController : SceneComponent
{
    /// <summary>So many bouts make a tournament of their own.</summary>
    const int FirstBouts = 4;

    static readonly int[] _boxers = [1001, 1006, 1009, 1005, 1002, 1003, 1031, 1034];

    /// <summary>Matches still to fight, and winners who wait for somebody.</summary>
    readonly Queue<NewReplayData> simulations = new();
    readonly Queue<MatchUserProfile> winners = new();

    string _folder = "";
    NewReplayData? currentSimulation;
    int _recorded;

    /// <summary>All records of a folder; none when there is no such folder. What is no record is left out.</summary>
    public static List<NewReplayData>? LoadAll(string path) => Directory.Exists(path)
        ? [.. Directory.EnumerateFiles(path, $"*{NewReplayManager.BinaryExtension}").Order(StringComparer.Ordinal).Select(Load).OfType<NewReplayData>()] : null;

    public static NewReplayData? Load(string path) => File.Exists(path) ? NewReplayData.LoadReplayFile(path, out _) : null;

    protected override void Started()
    {
        _folder = Path.Combine(Device.userFolder, "replays");
        foreach (var record in LoadAll(_folder) ?? [])
            simulations.Enqueue(record);
        _recorded = simulations.Count > 0 ? FirstBouts : 0;
        GameManager.SetAutoMode(true);
        Bout.Open(NextSimulation).onDecided = OnEndGame;
    }

    (Corner, Corner) NextSimulation()
    {
        if (_recorded < FirstBouts)
            return (new(_boxers[2 * _recorded]), new(_boxers[2 * _recorded + 1]));

        if (simulations.TryDequeue(out var next))
            currentSimulation = next;
        return (CornerOf(currentSimulation!.playerProfile!), CornerOf(currentSimulation.enemyProfile!));
    }

    /// <summary>Fights as those do who have as many trophies.</summary>
    static Corner CornerOf(MatchUserProfile profile) =>
        Corner.Of(profile, AiManager.instance.GetOnlineAi((int)profile.SCORE)) with { Trophies = (int)profile.SCORE };

    /// <summary>False once a single winner is left.</summary>
    bool OnEndGame()
    {
        if (_recorded < FirstBouts)
        {
            Keep(NewReplayManager.instance.replayData);
            _recorded++;
            return true;
        }

        var (winner, loser) = (currentSimulation!.playerProfile!, currentSimulation.enemyProfile!);
        if (!GameManager.isPlayerWin)
            (winner, loser) = (loser, winner);
        winners.Enqueue(winner);
        Log.Info($"{NameOf(winner)} beats {NameOf(loser)}{(GameManager.isKO ? " by knock-out" : "")}, round {GameManager.currentRoundCount}");
        if (winners.Count >= 2)
            simulations.Enqueue(new(winners.Dequeue(), winners.Dequeue(), ""));
        return simulations.Count > 0;
    }

    static string NameOf(MatchUserProfile profile) => profile.UserName is { Length: > 0 } name ? name : $"Boxer {profile.Character_preset_data?.Character_id}";

    void Keep(NewReplayData? record)
    {
        if (record == null)
            return;

        Directory.CreateDirectory(_folder);
        NewReplayData.SaveReplayFile(Path.Combine(_folder, NewReplayManager.GetFileName(record)), record);
        simulations.Enqueue(record);
    }
}
