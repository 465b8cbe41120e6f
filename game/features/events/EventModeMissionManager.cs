namespace Game.Features.Events;

/// <summary>Counts what the missions of event modes ask of a match.</summary>
public sealed partial class EventModeMissionManager : NormalSingleton<EventModeMissionManager>
{
    readonly Dictionary<eMissionType, int> _progress = [];
    int _evadesInARow;

    /// <summary>The most evades in a row of this match.</summary>
    public int EvadeContinuous { get; private set; }

    public void AddEvadeContinuous() => EvadeContinuous = Math.Max(EvadeContinuous, ++_evadesInARow);

    public void ResetEvadeContinuous() => _evadesInARow = 0;

    /// <summary>Counts something that a mission may ask for.</summary>
    public void UpdateProgress(eMissionType type, int increaseCount) => _progress[type] = GetProgress(type) + increaseCount;

    public int GetProgress(eMissionType type) => _progress.GetValueOrDefault(type);

    public void ResetMissionProgress()
    {
        (_evadesInARow, EvadeContinuous) = (0, 0);
        _progress.Clear();
    }
}
