namespace Game.Features.Houses;

/// <summary>
/// Knows what the unfinished regular missions ask for. The client can't see the server's counters move, so each deed is compared with
/// it, and a match says that the missions want to be read again.
/// </summary>
public sealed class SuperRichMissionChecker
{
    readonly HashSet<(eRegularMissionCondition Condition, int Param)> _watched = [];

    /// <summary>Something that a mission asks for was done for the first time since the missions were read.</summary>
    public event Action? onChangeDirtyFlag;

    public bool IsDirty { get; private set; }

    /// <summary>Begins anew with these missions.</summary>
    public void Watch(IEnumerable<MissionInfo> unfinished)
    {
        _watched.Clear();
        _watched.UnionWith(unfinished.Select(mission => (mission.Row.RegularMissionCondition, mission.Row.RegularMissionParam)));
        IsDirty = false;
    }

    public void CheckMission(IEnumerable<(eRegularMissionCondition Condition, int Param)> done)
    {
        if (IsDirty || !done.Any(_watched.Contains))
            return;

        IsDirty = true;
        onChangeDirtyFlag?.Invoke();
    }
}
