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

/// <summary>Reads the records, and makes the first ones where there are none.</summary>
public sealed class MatchSimulationController : SceneComponent
{
    /// <summary>So many bouts make a tournament of their own.</summary>
    const int FirstBouts = 4;

    static readonly int[] _boxers = [1001, 1006, 1009, 1005, 1002, 1003, 1031, 1034];

    readonly List<NewReplayData> _records = [];

    string _folder = "";
    MatchSimulationMode? _mode;

    /// <summary>All records of a folder; none when there is no such folder. What is no record is left out.</summary>
    public static List<NewReplayData>? LoadAll(string path) => Directory.Exists(path)
        ? [.. Directory.EnumerateFiles(path, $"*{NewReplayManager.BinaryExtension}").Order(StringComparer.Ordinal).Select(Load).OfType<NewReplayData>()] : null;

    /// <summary>None where one of the two boxers is missing.</summary>
    public static NewReplayData? Load(string path) => File.Exists(path)
        && NewReplayData.LoadReplayFile(path, out _) is { playerProfile.Character_preset_data: not null, enemyProfile.Character_preset_data: not null } record ? record : null;

    protected override void Started()
    {
        _folder = Path.Combine(Device.userFolder, "replays");
        if (LoadAll(_folder) is { Count: > 0 } known)
            _mode = new(known, isTournament: true);
        GameManager.SetAutoMode(true);
        Bout.Open(() => _mode?.NextSimulation() ?? FirstBout()).onDecided = () => _mode?.OnEndGame() ?? Keep(NewReplayManager.instance.replayData);
    }

    (Corner, Corner) FirstBout() => (new(_boxers[2 * _records.Count]), new(_boxers[2 * _records.Count + 1]));

    /// <summary>Once there are enough, the tournament begins.</summary>
    bool Keep(NewReplayData? record)
    {
        if (record == null)
            return true;

        Directory.CreateDirectory(_folder);
        NewReplayData.SaveReplayFile(Path.Combine(_folder, NewReplayManager.GetFileName(record)), record);
        _records.Add(record);
        if (_records.Count == FirstBouts)
            _mode = new(_records, isTournament: true);
        return true;
    }
}
