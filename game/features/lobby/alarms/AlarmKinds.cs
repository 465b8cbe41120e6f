using static Game.Features.Lobby.Alarms.AlarmSequenceManager.eStatusType;
using static Game.Features.Lobby.Alarms.AlarmSequenceStatusNode;

namespace Game.Features.Lobby.Alarms;

/// <summary>What a button asks a feature.</summary>
/// <param name="IsActive">There is something to tell.</param>
sealed record AlarmKind(Func<AlarmSequenceStatusNode, bool> IsActive)
{
    /// <summary>The sprite that marks the button; none when nothing is new or waits.</summary>
    public Func<AlarmSequenceStatusNode, string?> Notice { get; init; } = static _ => null;

    /// <summary>What fills the places of the second line of its title, and of its speech.</summary>
    public Func<AlarmSequenceStatusNode, object[]> Detail { get; init; } = static _ => [];
    public Func<AlarmSequenceStatusNode, object[]> Speech { get; init; } = static _ => [];
}

/// <summary>The features that the buttons of the lobby ask. A feature that wants to speak there adds its line.</summary>
static class AlarmKinds
{
    static readonly Dictionary<AlarmSequenceManager.eStatusType, AlarmKind> Kinds = new()
    {
        [AlarmSequenceManager.eStatusType.Achievement] = new(state => GetWorkingAchievement(state) is { } goal && PartOf(goal) != null) { Detail = NextGoalDetail, Speech = NextGoalSpeech },
        [Event] = new(state => KnowsHisWay && EventManager.instance.IsAlarmSequenceStatusDataActivated(state.Status))
        {
            Notice = state => EventManager.instance.IsShowAlarmSequenceNotice(state.Status) ? NOTICE_NEW : null, Detail = _ => TicketsOfToday, Speech = _ => TicketsOfToday,
        },
        [Staff] = new(state => state.Status == 1 && LeavingStaff(state) != null)
        {
            Detail = state => [LeftUntil(LeavingStaff(state) is { } staff ? StaffManager.instance.GetBonusExpireTimeOfType(staff.StaffOptionType) : null)],
            Speech = state => [StringTable.Instance.GetItem(LeavingStaff(state)?.StaffName ?? "")],
        },
        [CRMGroup] = new(IsOnOffer)
        {
            Notice = state => state.Status == 2 || state.IsSeen ? null : NOTICE_NEW, Detail = state => [LeftUntil(AccountDataManager.WealthData?.GetCrmInfo(state.Parameter1List[0])?.expired_date)],
        },
        [PromoterMatch] = new(state => PromoterMatchManager.instance.IsAlarmSequenceStatusDataActivated(state.Status))
        {
            Notice = state => state.Status == 3 ? NOTICE_MARK : null, Detail = Promoter, Speech = Promoter,
        },
        [Guide] = new(state => state.Status switch
        {
            3 => state.Parameter1List.Exists(PublicTargetManager.Instance.CheckCondition),
            2 => state.Parameter1List is [var target, ..] && PublicTargetManager.Instance.IsTargeted(target),
            _ => true,
        }) { Notice = state => state.IsSeen ? null : NOTICE_NEW },
        [EventModeMatch] = new(_ => ContentsUnlock.IsUnlock("EventMode") && EventLeagueManager.instance.selectedEventLeagueInfo != null)
        {
            Notice = _ => EventLeagueManager.instance.EventProgress.Count == 0 ? NOTICE_NEW : null, Detail = _ => [LeftUntil(EventLeagueManager.instance.selectedEventLeagueInfo?.EventEndDate)],
            Speech = _ => [EventLeagueManager.instance.eventLeagueName],
        },
        [MatchSchedule] = new(_ => UIContentsShortCutPopup.IsContentsShortCutAvailable),
        [SubScription] = new(state => SubscriptionManager.IsAlarmSequenceStatusDataActivated(state.Status))
        {
            Notice = _ => SubscriptionManager.NeedShowAlarmSequenceNotice() ? NOTICE_MARK_NEW : null,
            Speech = _ => [StringTable.Instance.GetItem(SubscriptionManager.IsRemainingReceptibleReward() ? "Alarm_Club_Gift" : "Alarm_Club_Always")],
        },
        [FriendInvite] = new(_ => FriendInviteManager.Instance.IsAlarmSequenceStatusDataActivated() && !CommonUtil.IsExpired(InviteLinkTool.Instance.expireTime))
        {
            Notice = state => state.IsSeen ? null : NOTICE_NEW, Detail = _ => [LeftUntil(InviteLinkTool.Instance.expireTime)],
        },
        [EventInfoTraction] = new(_ => KnowsHisWay && SpecialDay != null)
        {
            Notice = state => state.IsSeen ? null : NOTICE_NEW, Detail = _ => [LeftUntil(SpecialDay?.EventEndTime)], Speech = _ => [StringTable.Instance.GetItem(SpecialDay?.TitleString ?? "")],
        },
        [RegularMission] = new(state => SuperrichMissionManager.instance.IsAlarmSequenceStatusDataActivated(state.Status))
        {
            Notice = _ => SuperrichMissionManager.instance.IsShowAlarmSequenceNotice() ? NOTICE_MARK_NEW : null, Detail = _ => HouseholdMissions, Speech = _ => HouseholdMissions,
        },
        [AlarmSequenceManager.eStatusType.TargetMission] = new(state => TargetMissionManager.Instance.IsAlarmSequenceStatusDataActivated(state.Status, state.Parameter1List))
        {
            Notice = state => TargetMissionManager.Instance.IsShowAlarmSequenceNotice(state.Status, state.Parameter1List) ? NOTICE_MARK_NEW : null,
            Detail = TargetMissionsDone, Speech = TargetMissionsDone,
        },
        [SeasonPass] = new(state => state.Parameter1List is [var pass, ..] && SeasonPassManager.instance.IsAlarmSequenceStatusDataActivated(state.Status, pass))
        {
            Notice = _ => SeasonPassManager.instance.IsShowAlarmSequenceNotice() ? NOTICE_MARK : null,
            Detail = state => [LeftUntil(SeasonPassManager.instance.CurrentSeasonPassListDataDictionary[state.Parameter1List[0]].SeasonPassEndDate)],
        },
        [MissionPass] = new(_ => MissionPassManager.instance.IsAlarmSequenceStatusDataActivated())
        {
            Notice = _ => MissionPassManager.instance is var pass && (pass.GetNewMissionGroupNotice() || pass.GetMissionPassFirstEnter()) ? NOTICE_NEW
                : pass.FindFirstRemainReward() > 0 || pass.GetCanOverLevelReward() || pass.GetCanReciveMissionReward() ? NOTICE_MARK : null,
            Detail = _ => [MissionPassManager.instance.GetMissionPassRemainTime().ToString(1)],
        },
        [StepSeasonPass] = new(_ => StepSeasonPassManager.Instance.IsAlarmSequenceStatusDataActivated())
        {
            Notice = _ => StepSeasonPassManager.Instance.SetAlarmSequenceNotice() ? NOTICE_MARK : null,
        },
        [TrophyComplete] = new(state => AchievementManager.instance.IsAlarmSequenceStatusDataActivated(state.Status)) { Notice = _ => NOTICE_MARK },
        [TodayStaff] = new(state => StaffManager.instance.IsTodayStaffUnlocked() && state.Parameter1List.Exists(StaffManager.instance.IsTodaysStaff)) { Notice = _ => NOTICE_MARK },
        [LeagueUpMatch] = new(_ => LeagueUpManager.Instance is { IS_PLAYING: true, series: not null }) { Notice = _ => NOTICE_MARK, Detail = _ => [LeftUntil(LeagueUpManager.Instance.RemainTime)] },
    };

    /// <summary>Somebody who would come back for less.</summary>
    public static StaffProductItem? LeavingStaff(AlarmSequenceStatusNode state) => StaffManager.instance.GetAlarmSequenceTargetStaff(state.Parameter1List);

    /// <summary>None for features that are still to come.</summary>
    public static AlarmKind? Get(AlarmSequenceManager.eStatusType type) => Kinds.GetValueOrDefault(type);

    /// <summary>Of the achievements between two numbers of alarms, or of some, the first that the player works at. What opens a part of the game comes first.</summary>
    public static AchievementData? GetWorkingAchievement(AlarmSequenceStatusNode state) =>
        AchievementManager.instance.GetWorkingAchievementData([.. GoalsOf(state).OrderBy(goal => PartOf(goal) == null)]);

    /// <summary>Events are nothing for somebody who has just come: he has enough to look at.</summary>
    static bool KnowsHisWay => AchievementManager.instance.IsFinished((int)ConstantTable.Instance[ConstantsType.EventInfoTractionPopupOnAchvID]);

    static EventTractionData? SpecialDay => EventTractionDataManager.instance.EventTractionOperatingDataList.Find(entry => entry.GuideOrder < 0);

    static object[] TicketsOfToday => [EventManager.instance.tkEventMyInfo?.today_ticket ?? 0, EventManager.instance.tkEventInfo?.TodayMax_Count ?? 0];

    static object[] HouseholdMissions =>
        [SuperrichMissionManager.instance.DailyMissionGroup.Missions.Count(mission => mission.IsClearMission), SuperrichMissionManager.instance.DailyMissionGroup.Missions.Count];

    /// <summary>The first state tells of an offer only while it is young.</summary>
    static bool IsOnOffer(AlarmSequenceStatusNode state) => state.Parameter1List is [var group, ..]
        && (state.Status != 1 || (CommonUtil.UTCNow - state.AlarmDateTime).TotalSeconds < (double)ConstantTable.Instance[ConstantsType.SaleStartGuideProductMaintainTime])
        && AccountDataManager.WealthData?.IsAlarmSequenceStatusDataActivated(state.Status, group) == true;

    static object[] Promoter(AlarmSequenceStatusNode state) =>
        [PromoterMatchManager.instance.GetLeftCount(), PromoterMatchManager.instance.OpponentData?.Name ?? "", LeftUntil(PromoterMatchManager.instance.matchInfo?.MatchLimitTime)];

    static object[] TargetMissionsDone(AlarmSequenceStatusNode state)
    {
        var groups = (state.Status == 1 ? TargetMissionManager.Instance.GetMission(state.Parameter1List[0]) : TargetMissionManager.Instance.Current)?.MissionGroupList ?? [];
        return [groups.Sum(group => group.MissionList.Count(mission => mission.IsFinished())), groups.Sum(group => group.MissionList.Count)];
    }

    static List<AchievementData> GoalsOf(AlarmSequenceStatusNode state) => state.Status == 2 ? AchievementTable.Instance.GetAlarmSequenceAchievementList(state.Parameter1List)
        : [.. state.Parameter1List.Select(id => AchievementTable.Instance.Get(id)).OfType<AchievementData>()];

    /// <summary>How many of them are done, how many there are, and what the next one asks for.</summary>
    static object[] NextGoalDetail(AlarmSequenceStatusNode state)
    {
        var goals = GoalsOf(state);
        return [goals.Count(goal => AchievementManager.instance.IsFinished(goal.AchievementID)), goals.Count, GetWorkingAchievement(state)?.AchievementValue ?? ""];
    }

    /// <summary>Its title, what it asks for, and what it opens.</summary>
    static object[] NextGoalSpeech(AlarmSequenceStatusNode state) =>
        GetWorkingAchievement(state) is { } next && PartOf(next) is { } part ? [AchievementTexts.GetTitleText(next), next.AchievementValue, StringTable.Instance.GetItem($"Opened_{part.Id}")] : [];

    /// <summary>The part that a goal opens; none if that has no screen yet.</summary>
    static ContentsUnlockData? PartOf(AchievementData goal) =>
        ContentsUnlockTable.Items.Values.FirstOrDefault(part => part.AchvIdList.Contains(goal.AchievementID) && part.Scene.Length > 0 && GameSceneManager.IsOpen(part.Scene));

    static string LeftUntil(DateTime? end) => end is { } moment ? (moment - CommonUtil.UTCNow).ToString(1) : "";
}
