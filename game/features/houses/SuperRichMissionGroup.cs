namespace Game.Features.Houses;

/// <summary>A regular mission of the player: its row, and how far he is.</summary>
public sealed record MissionInfo(SuperRichRegularMission Row, SuperRichMissionInfo Current)
{
    public int ID => Row.ID;

    /// <summary>The player's own number for it.</summary>
    public int SlotID => Current.ID;
    public int Value => Current.Value;
    public bool IsRewarded => Current.IsRewarded;
    public string MissionDesc => Row.Mission_Desc;

    /// <summary>The servant who asks for it.</summary>
    public string Image => SuperRichTable.Instance.GetSuperRichData(Row.SuperRichID)?.Image ?? "";
    public bool IsClearMission => Value >= Row.RegularMissionValue;
    public bool CanReward => IsClearMission && !IsRewarded;

    /// <summary>To where it can be done; 0 for nowhere.</summary>
    public int TractionId => SuperRichRegularMissionTable.Instance.GetWay(Row);
    public bool HasShortcutData => TractionId != 0;
}

/// <summary>The regular missions of a day or a week.</summary>
public abstract class SuperRichMissionGroup(ePeriodType period)
{
    /// <summary>In the order in which the player got them.</summary>
    public IReadOnlyList<MissionInfo> Missions { get; private set; } = [];

    /// <summary>While an event runs, they pay more.</summary>
    public DateTime EventEndTime { get; private set; }

    public bool IsEventProcessing => EventEndTime > CommonUtil.UTCNow;

    public int CompleteCount_NotClaimed => Missions.Count(mission => mission.CanReward);

    public MissionInfo? GetMissionInfo(int missionId) => Missions.FirstOrDefault(mission => mission.ID == missionId);

    public void SetEventTerms(DateTime eventTerms) => EventEndTime = eventTerms;

    public void Refresh(List<SuperRichMissionInfo> missionInfos) => Missions =
    [
        .. missionInfos.Where(info => info.PeriodType == period).OrderBy(info => info.ID)
            .Select(info => SuperRichRegularMissionTable.Instance.GetMission(period, info.MissionID) is { } row ? new MissionInfo(row, info) : null).OfType<MissionInfo>(),
    ];

    /// <summary>The package that a mission pays now.</summary>
    public int GetMissionReward(MissionInfo mission) => IsEventProcessing ? mission.Row.EventMissionRewardID : mission.Row.RegularMissionRewardID;
}

/// <summary>The missions of the day. Those that are not paid yet can be exchanged for others.</summary>
public sealed class SuperRichDailyMissionGroup() : SuperRichMissionGroup(ePeriodType.DailyRegularMission)
{
    public bool CanRefreshMissionInfo => Missions.Any(mission => !mission.IsClearMission);
}

/// <summary>The missions of the week.</summary>
public sealed class SuperRichWeeklyMissionGroup() : SuperRichMissionGroup(ePeriodType.WeeklyRegularMission);
