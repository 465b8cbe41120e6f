using static Game.Features.Lobby.Alarms.eStatusType;

namespace Game.Features.Lobby.Alarms;

/// <summary>What a button asks a feature.</summary>
/// <param name="IsActive">There is something to tell.</param>
sealed record AlarmKind(Func<AlarmSequenceStatusData, bool> IsActive)
{
    /// <summary>It is new, or waits to be taken.</summary>
    public Func<AlarmSequenceStatusData, bool> HasNotice { get; init; } = static _ => false;

    /// <summary>What fills the places of its texts.</summary>
    public Func<AlarmSequenceStatusData, object[]> Words { get; init; } = static _ => [];
}

/// <summary>The features that the buttons of the lobby ask. A feature that wants to speak there adds its line.</summary>
static class AlarmKinds
{
    static readonly Badge<eStatusType, int> Seen = new("Notification/AlarmSequence/{0}/{1}");

    static readonly Dictionary<eStatusType, AlarmKind> Kinds = new()
    {
        [eStatusType.Achievement] = new(row => WorkingAt(row) != null) { Words = NextGoal },
        [Event] = new(row => KnowsHisWay && EventManager.instance.IsAlarmSequenceStatusDataActivated(row.Status))
        {
            HasNotice = row => EventManager.instance.IsShowAlarmSequenceNotice(row.Status), Words = _ =>
                [EventManager.instance.tkEventMyInfo?.today_ticket ?? 0, EventManager.instance.tkEventInfo?.TodayMax_Count ?? 0],
        },
        [EventInfoTraction] = new(_ => KnowsHisWay && SpecialDay != null)
        {
            HasNotice = IsUnseen, Words = _ => [StringTable.Instance.GetItem(SpecialDay?.TitleString ?? ""), LeftUntil(SpecialDay?.EventEndTime)],
        },
        [RegularMission] = new(row => SuperrichMissionManager.instance.IsAlarmSequenceStatusDataActivated(row.Status))
        {
            HasNotice = _ => SuperrichMissionManager.instance.IsShowAlarmSequenceNotice(), Words = _ =>
                [SuperrichMissionManager.instance.DailyMissionGroup.Missions.Count(mission => mission.IsClearMission), SuperrichMissionManager.instance.DailyMissionGroup.Missions.Count],
        },
        [TrophyComplete] = new(row => AchievementManager.instance.IsAlarmSequenceStatusDataActivated(row.Status)) { HasNotice = _ => true },
        [eStatusType.TargetMission] = new(row => TargetMissionManager.instance.IsAlarmSequenceStatusDataActivated(row.Status))
        {
            HasNotice = _ => TargetMissionManager.instance.IsShowAlarmSequenceNotice(),
            Words = _ => [TargetMissionManager.instance.Current?.Groups.Sum(group => group.Done) ?? 0, TargetMissionManager.instance.Current?.Groups.Sum(group => group.Missions.Count) ?? 0],
        },
        [EventModeMatch] = new(_ => ContentsUnlock.IsUnlock("EventMode") && EventLeagueManager.instance.selectedEventLeagueInfo != null)
        {
            HasNotice = _ => EventLeagueManager.instance.EventProgress.Count == 0, Words = _ =>
                [EventLeagueManager.instance.eventLeagueName, LeftUntil(EventLeagueManager.instance.selectedEventLeagueInfo?.EventEndDate)],
        },
        [PromoterMatch] = new(row => PromoterMatchManager.instance.IsAlarmSequenceStatusDataActivated(row.Status))
        {
            HasNotice = row => row.Status == 3, Words = _ =>
                [PromoterMatchManager.instance.GetLeftCount(), PromoterMatchManager.instance.OpponentData?.Name ?? "", LeftUntil(PromoterMatchManager.instance.matchInfo?.MatchLimitTime)],
        },
        [LeagueUpMatch] = new(_ => LeagueUpManager.Instance is { IS_PLAYING: true, series: not null }) { HasNotice = _ => true, Words = _ => [LeftUntil(LeagueUpManager.Instance.RemainTime)] },
        [TodayStaff] = new(row => ContentsUnlock.IsUnlock("Staff") && row.Parameter1_List.Exists(StaffManager.instance.IsTodaysStaff)) { HasNotice = _ => true },
    };

    /// <summary>Events are nothing for somebody who has just come: he has enough to look at.</summary>
    static bool KnowsHisWay => AchievementManager.instance.IsFinished((int)ConstantTable.Instance[ConstantsType.EventInfoTractionPopupOnAchvID]);

    static EventTractionData? SpecialDay => EventTractionDataManager.instance.Running.Find(entry => entry.GuideOrder < 0);

    public static bool IsActive(AlarmSequenceStatusData row) => KindOf(row)?.IsActive(row) == true;

    public static bool HasNotice(AlarmSequenceStatusData row) => KindOf(row)?.HasNotice(row) == true;

    /// <summary>A text of a row, with what the feature says now.</summary>
    public static string TextOf(AlarmSequenceStatusData row, string key) => key.Length == 0 ? "" : StringTable.Instance.Format(key, KindOf(row)?.Words(row) ?? []) ?? "";

    /// <summary>Leads to what a row speaks of, which is no news any more.</summary>
    public static void Go(AlarmSequenceStatusData row)
    {
        Seen.Set(TypeOf(row), row.AlarmSequenceID);
        if (row.DestinationTractionDataUseCheck)
            DestinationTractionDataManager.instance.DoGuide(row.Set_DestinationTractionID);
        else if (row.GuidePlaceType == "Scene")
            GameManager.Goto(row.GuidePlaceDestination, DestinationTractionDataManager.MakeSceneIntent(row.GuidePlaceDestination, row.GuidePlaceSubDestination));
        else if (row.GuidePlaceType == "Prefab")
            UIPopupUtil.ShowPopup(row.GuidePlaceDestination, DestinationTractionDataManager.MakePrefabIntent(row.GuidePlaceDestination, row.GuidePlaceSubDestination));
    }

    static AlarmKind? KindOf(AlarmSequenceStatusData row) => Kinds.GetValueOrDefault(TypeOf(row));

    static eStatusType TypeOf(AlarmSequenceStatusData row) => Enum.TryParse(row.Type, out eStatusType type) ? type : None;

    static bool IsUnseen(AlarmSequenceStatusData row) => !Seen.IsExist(TypeOf(row), row.AlarmSequenceID);

    /// <summary>Of the achievements between two numbers of alarms, or of some, the first that the player works at. What opens a part of the game comes first.</summary>
    static AchievementData? WorkingAt(AlarmSequenceStatusData row)
    {
        var rows = row.Status == 2 ? AchievementTable.Instance.GetAlarmSequenceAchievementList(row.Parameter1_List)
            : [.. row.Parameter1_List.Select(id => AchievementTable.Instance.Get(id)).OfType<AchievementData>()];
        return AchievementManager.instance.GetWorkingAchievementData([.. rows.OrderBy(goal => PartOf(goal) == null)]);
    }

    /// <summary>The part that a goal opens; none if that has no screen yet.</summary>
    static ContentsUnlockData? PartOf(AchievementData goal) =>
        ContentsUnlockTable.Items.Values.FirstOrDefault(part => part.AchvIdList.Contains(goal.AchievementID) && part.Scene.Length > 0 && GameSceneManager.IsOpen(part.Scene));

    /// <summary>What is reached next, and what that opens.</summary>
    static object[] NextGoal(AlarmSequenceStatusData row) => WorkingAt(row) is { } next
        ? [next.AchievementValue, PartOf(next) is { } part ? StringTable.Instance.GetItem($"Opened_{part.Id}") : AchievementTexts.GetTitleText(next)] : [];

    static string LeftUntil(DateTime? end) => end is { } moment ? (moment - CommonUtil.UTCNow).ToString(1) : "";
}
