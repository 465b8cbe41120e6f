namespace Game.Features.Houses;

/// <summary>A regular mission of the player: its row, and how far he is.</summary>
public sealed record MissionInfo(SuperRichRegularMission Row, SuperRichMissionInfo Current)
{
    public bool IsClearMission => Current.Value >= Row.RegularMissionValue;
    public bool CanReward => IsClearMission && !Current.IsRewarded;

    /// <summary>To where it can be done; 0 for nowhere.</summary>
    public int TractionId => SuperRichRegularMissionTable.Instance.GetWay(Row);
}

/// <summary>The regular missions of a day or a week.</summary>
public class SuperRichMissionGroup(ePeriodType period)
{
    /// <summary>In the order in which the player got them.</summary>
    public IReadOnlyList<MissionInfo> Missions { get; private set; } = [];

    /// <summary>While an event runs, they pay more.</summary>
    public DateTime EventEndTime { get; private set; }

    public bool IsEventProcessing => EventEndTime > CommonUtil.UTCNow;

    public int CompleteCount_NotClaimed => Missions.Count(mission => mission.CanReward);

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
    /// <summary>Each servant brings some, and so does the one who serves everybody.</summary>
    public static int MaxMissionCount => SuperRichManager.Instance.GetRealRetainEffectTotalValue(eRewardType.DailyMissionCount)
        + (SuperRichTable.Instance.GetSuperRichData((int)ConstantTable.Instance[ConstantsType.SuperRich_Dummy_Staff])?.RewardValue ?? 0);

    public bool CanRefreshMissionInfo => Missions.Count < MaxMissionCount || Missions.Any(mission => !mission.Current.IsRewarded);
}
