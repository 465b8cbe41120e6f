namespace Game.Features.Events.Tabs;

/// <summary>What a regular guest gets: gifts for days in a row, and for all his days together.</summary>
public sealed class UIAttentLongtermEvent : UITabActivity
{
    /// <summary>For how many days in all the new marks were shown.</summary>
    const string INIT_ONCE_DATE = "INIT_ONCE_DATE";

    /// <summary>The row, and the gifts for all days.</summary>
    public AttendData[] _attendDatas = [], _cumulativeDatas = [];

    /// <summary>Its text has a place for the days.</summary>
    public UILabelHelper _labelCount = null!;

    public override void OnEnterPanel()
    {
        var info = EventManager.instance.attendInfo ?? new();
        var isNew = CommonUtil.GetInt(INIT_ONCE_DATE) != info.cumulative_day;
        CommonUtil.SetInt(INIT_ONCE_DATE, info.cumulative_day);
        _labelCount.DoRefresh([info.cumulative_day]);

        var row = AttendanceTable.Instance.Get(info.id)?.Packages ?? [];
        Show(_attendDatas, [.. row.Select((package, i) => (i + 1, package))], info.continuous_day, isNew);
        Show(_cumulativeDatas, AttendanceTable.Instance.MilestonesAt(info.cumulative_day), info.cumulative_day, isNew);
    }

    public override void OnLeavePanel()
    {
    }

    public override void OnClose()
    {
    }

    static void Show(AttendData[] cells, IReadOnlyList<(int Day, int Package)> gifts, int today, bool isNew)
    {
        for (var i = 0; i < cells.Length; i++)
        {
            var (day, package) = gifts.ElementAtOrDefault(i);
            var gift = RewardTable.Instance.GetPackageItem(package)?.FirstOrDefault();
            cells[i].sceneObject.active = gift != null;
            if (gift != null)
                cells[i].Set(gift, day, day > today ? eAttendCheck.INVALID : day == today && isNew ? eAttendCheck.SUCCESSFX : eAttendCheck.SUCCESS, isToday: day == today);
        }
    }
}
