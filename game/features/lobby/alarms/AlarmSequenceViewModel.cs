namespace Game.Features.Lobby.Alarms;

/// <summary>Where buttons stand.</summary>
public enum eShowPositionType { None = -1, Left, TopRight1, TopRight2, Max }

/// <summary>The buttons of a scene: for each place the groups in their order, a button for each.</summary>
public sealed class AlarmSequenceViewModel
{
    enum eSubConditionType { None = -1, EventMode, Max }

    readonly Dictionary<eShowPositionType, List<List<AlarmSequenceGroupDataNode>>> _groups;
    readonly eSubConditionType SubConditionType;
    readonly string SubConditionValue;

    public AlarmSequenceViewModel(AlarmSequenceGroupOperationData row, ILookup<int, AlarmSequenceGroupData> groups, ILookup<int, AlarmSequenceStatusData> states)
    {
        (TargetSceneName, ListAreaColumnSize) = (row.AlarmSequenceGroupOperationSceneName, row.ListAreaColumnSize);
        (SubConditionType, SubConditionValue) = (Enum.TryParse(row.Parameter1, out eSubConditionType type) ? type : eSubConditionType.None, row.Parameter2);
        _groups = new()
        {
            [eShowPositionType.Left] = Make(row.SetAlarmSequenceGroupIDLeftList),
            [eShowPositionType.TopRight1] = Make(row.SetAlarmSequenceGroupIDsTopRight1List),
            [eShowPositionType.TopRight2] = Make(row.SetAlarmSequenceGroupIDsTopRight2List),
        };

        List<List<AlarmSequenceGroupDataNode>> Make(List<int> ids) =>
            [.. ids.Where(groups.Contains).Select(id => groups[id].OrderBy(group => group.SwitchOrder).Select(group => new AlarmSequenceGroupDataNode(group, states)).ToList())];
    }

    public string TargetSceneName { get; }

    /// <summary>Height of the list at the left; what goes beyond is scrolled.</summary>
    public int ListAreaColumnSize { get; }

    public IReadOnlyList<List<AlarmSequenceGroupDataNode>> GetGroupDataList(eShowPositionType showPosType) => _groups.GetValueOrDefault(showPosType) ?? [];

    public int GetGroupDataListCount(eShowPositionType showPosType) => GetGroupDataList(showPosType).Count;

    /// <summary>Some scenes look different while a certain event mode runs.</summary>
    public bool CheckSubCondition() => SubConditionType != eSubConditionType.EventMode || EventModeManager.instance.ChackAlarmsequenceSubCondition(SubConditionValue);
}
