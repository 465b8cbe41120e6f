namespace Game.Features.Lobby.Alarms;

/// <summary>Something that a button tells for a while, before the next of its group has its turn.</summary>
public sealed class AlarmSequenceGroupDataNode(AlarmSequenceGroupData row, ILookup<int, AlarmSequenceStatusData> states)
{
    readonly List<AlarmSequenceStatusNode> _states = [.. states[row.SetAlarmSequenceID].OrderBy(state => state.StatusOrder).Select(state => new AlarmSequenceStatusNode(state))];

    /// <summary>Seconds.</summary>
    public int SwitchTime => row.SwitchTime;

    /// <summary>The first state that holds says how the button looks and where it leads.</summary>
    public AlarmSequenceStatusNode? CurrentActiveStatus { get; private set; }

    public bool IsActiveGroup() => CurrentActiveStatus != null;

    public void RefreshActiveStatusDataList() => CurrentActiveStatus = _states.Find(state => state.IsActiveStatusNode());
}
