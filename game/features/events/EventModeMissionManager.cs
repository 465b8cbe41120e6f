namespace Game.Features.Events;

/// <summary>Counts what the missions of event modes ask of a match.</summary>
public sealed partial class EventModeMissionManager : NormalSingleton<EventModeMissionManager>
{
    int _evadesInARow;

    /// <summary>The most evades in a row of this match.</summary>
    public int EvadeContinuous { get; private set; }

    public void AddEvadeContinuous() => EvadeContinuous = Math.Max(EvadeContinuous, ++_evadesInARow);

    public void ResetEvadeContinuous() => _evadesInARow = 0;

    public void ResetMissionProgress() => (_evadesInARow, EvadeContinuous) = (0, 0);
}
