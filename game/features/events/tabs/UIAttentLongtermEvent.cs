namespace Game.Features.Events.Tabs;

/// <summary>What a regular guest gets: gifts for days in a row, and for all his days together.</summary>
public sealed class UIAttentLongtermEvent : UITabActivity
{
    /// <summary>For how many days in all the new marks were shown.</summary>
    const string INIT_ONCE_DATE = "INIT_ONCE_DATE";

    /// <summary>Days in a row.</summary>
    public AttendData[] _attendDatas = [];

    /// <summary>All days together.</summary>
    public CumulativeAttendData[] _cumulativeDatas = [];

    /// <summary>Its text has a place for the days.</summary>
    public UILabelHelper _labelCount = null!;

    public override void OnEnterPanel()
    {
        var info = EventManager.instance.LongtermEventInfo ?? new();
        var isNew = CommonUtil.GetInt(INIT_ONCE_DATE) != info.cumulative_day;
        CommonUtil.SetInt(INIT_ONCE_DATE, info.cumulative_day);
        _labelCount.DoRefresh([info.cumulative_day]);
        SetContinuousReward(AttendanceTable.Instance.GetContinuousAttendance(info.id)?.Packages ?? [], info.continuous_day, isNew);
        SetCumulativeReward(info.cumulative_day, isNew);
    }

    public override void OnLeavePanel()
    {
    }

    public override void OnClose()
    {
    }

    static eAttendCheck CheckOf(int day, int today, bool isNew) => day > today ? eAttendCheck.INVALID : day == today && isNew ? eAttendCheck.SUCCESSFX : eAttendCheck.SUCCESS;

    static RewardItem? GiftOf(int package) => RewardTable.Instance.GetPackageItem(package)?.FirstOrDefault();

    void SetContinuousReward(int[] packages, int today, bool isNew)
    {
        for (var i = 0; i < _attendDatas.Length; i++)
        {
            var gift = GiftOf(packages.ElementAtOrDefault(i));
            _attendDatas[i].sceneObject.active = gift != null;
            if (gift != null)
                _attendDatas[i].Set(gift, i + 1, CheckOf(i + 1, today, isNew), isToday: i + 1 == today);
        }
    }

    void SetCumulativeReward(int today, bool isNew)
    {
        var gifts = AttendanceTable.Instance.GetCurrentCumulativeAttendance(today, _cumulativeDatas.Length, out var previous);
        for (var i = 0; i < _cumulativeDatas.Length; i++)
        {
            var (day, package) = gifts.ElementAtOrDefault(i);
            var gift = GiftOf(package);
            _cumulativeDatas[i].sceneObject.active = gift != null;
            if (gift != null)
                _cumulativeDatas[i].SetUI(gift, day, previous, today, CheckOf(day, today, isNew));
            previous = day;
        }
    }
}
