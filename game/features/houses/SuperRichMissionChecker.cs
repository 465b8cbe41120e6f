namespace Game.Features.Houses;

/// <summary>
/// Knows what the unfinished regular missions ask for. The client can't see the server's counters move, so each deed is compared with
/// it, and a match says that the missions want to be read again.
/// </summary>
public sealed class SuperRichMissionChecker
{
    readonly HashSet<(eRegularMissionCondition Condition, int Param)> _checkingStatus = [];

    /// <summary>Something that a mission asks for was done for the first time since the missions were read.</summary>
    public event Action? onChangeDirtyFlag;

    public bool IsDirty { get; private set; }

    public void Reset()
    {
        _checkingStatus.Clear();
        IsDirty = false;
    }

    public void AddCheckingMission(eRegularMissionCondition condition, int missionParam) => _checkingStatus.Add((condition, missionParam));

    public void CheckMission(IEnumerable<(eRegularMissionCondition Condition, int Param)> done)
    {
        if (IsDirty || !done.Any(_checkingStatus.Contains))
            return;

        IsDirty = true;
        onChangeDirtyFlag?.Invoke();
    }
}
