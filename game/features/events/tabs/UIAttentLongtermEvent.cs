namespace Game.Features.Events.Tabs;

/// <summary>What a regular guest gets: gifts for days in a row, and for all his days together.</summary>
public sealed class UIAttentLongtermEvent : UITabActivity
{
    /// <summary>For how many days in all the new marks were shown.</summary>
    const string INIT_ONCE_DATE = "INIT_ONCE_DATE";

    /// <summary>Days in a row, and all days together.</summary>
    int _continuousDay, _cumulativeDay;

    /// <summary>They have grown since the player looked last: the new marks appear before his eyes.</summary>
    bool _isInitOnce;

    /// <summary>Days in a row.</summary>
    public AttendData[] _attendDatas = [];

    /// <summary>All days together.</summary>
    public CumulativeAttendData[] _cumulativeDatas = [];

    /// <summary>Its text has a place for the days.</summary>
    public UILabelHelper _labelCount = null!;

    public override void OnEnterPanel()
    {
        var info = EventManager.instance.LongtermEventInfo ?? new();
        (_continuousDay, _cumulativeDay, _isInitOnce) = (info.continuous_day, info.cumulative_day, CommonUtil.GetInt(INIT_ONCE_DATE) != info.cumulative_day);
        CommonUtil.SetInt(INIT_ONCE_DATE, _cumulativeDay);
        _labelCount.DoRefresh([_cumulativeDay]);
        SetContinuousReward(AttendanceTable.Instance.GetContinuousAttendance(info.id)?.Packages ?? []);
        SetCumulativeReward();
    }

    static RewardItem? GiftOf(int package) => RewardTable.Instance.GetPackageItem(package)?.FirstOrDefault();

    eAttendCheck CheckOf(int day, int today) => day > today ? eAttendCheck.INVALID : day == today && _isInitOnce ? eAttendCheck.SUCCESSFX : eAttendCheck.SUCCESS;

    void SetContinuousReward(int[] packages)
    {
        for (var i = 0; i < _attendDatas.Length; i++)
        {
            var gift = GiftOf(packages.ElementAtOrDefault(i));
            _attendDatas[i].sceneObject.active = gift != null;
            if (gift == null)
                continue;
            _attendDatas[i].initialization(CheckOf(i + 1, _continuousDay), gift, i + 1);
            _attendDatas[i].showToDay(i + 1 == _continuousDay);
        }
    }

    void SetCumulativeReward()
    {
        var gifts = AttendanceTable.Instance.GetCurrentCumulativeAttendance(_cumulativeDay, _cumulativeDatas.Length, out var previous);
        for (var i = 0; i < _cumulativeDatas.Length; i++)
        {
            var (day, package) = gifts.ElementAtOrDefault(i);
            var gift = GiftOf(package);
            _cumulativeDatas[i].sceneObject.active = gift != null;
            if (gift != null)
                _cumulativeDatas[i].SetUI(gift, day, previous, _cumulativeDay, CheckOf(day, _cumulativeDay));
            previous = day;
        }
    }
}
