using static Game.Features.Lobby.Alarms.AlarmSequenceManager;

namespace Game.Features.Lobby.Alarms;

/// <summary>What the features answer.</summary>
public sealed partial class AlarmSequenceStatusNode
{
    /// <summary>Somebody who would come back for less.</summary>
    public StaffProductItem? TargetStaff => StaffManager.instance.GetAlarmSequenceTargetStaff(Parameter1List);

    /// <summary>Events are nothing for somebody who has just come: he has enough to look at.</summary>
    static bool KnowsHisWay => AchievementManager.instance.IsFinished((int)ConstantTable.Instance[ConstantsType.EventInfoTractionPopupOnAchvID]);

    /// <summary>There is something to tell.</summary>
    public bool IsActiveStatusNode() => StatusType switch
    {
        eStatusType.Achievement => GetWorkingAchievement() is { } goal && PartOf(goal) != null,
        eStatusType.Event => KnowsHisWay && EventManager.instance.IsAlarmSequenceStatusDataActivated(Status),
        eStatusType.Staff => Status == 1 && TargetStaff != null,
        eStatusType.SeasonPass => SeasonPassManager.instance.IsAlarmSequenceStatusDataActivated(Status, Parameter1),
        eStatusType.CRMGroup => IsOnOffer,
        eStatusType.PromoterMatch => PromoterMatchManager.instance.IsAlarmSequenceStatusDataActivated(Status),
        eStatusType.Guide => Status switch
        {
            3 => Parameter1List.Exists(PublicTargetManager.Instance.CheckCondition),
            2 => PublicTargetManager.Instance.IsTargeted(Parameter1),
            _ => true,
        },
        eStatusType.EventModeMatch => ContentsUnlock.IsUnlock("EventMode") && EventLeagueManager.instance.selectedEventLeagueInfo != null,
        eStatusType.SubScription => SubscriptionManager.IsAlarmSequenceStatusDataActivated(Status),
        eStatusType.EventInfoTraction => KnowsHisWay && EventTractionDataManager.instance.SpecialDay != null,
        eStatusType.RegularMission => SuperrichMissionManager.instance.IsAlarmSequenceStatusDataActivated(Status),
        eStatusType.TargetMission => TargetMissionManager.Instance.IsAlarmSequenceStatusDataActivated(Status, Parameter1List),
        eStatusType.MatchSchedule => UIContentsShortCutPopup.IsContentsShortCutAvailable,
        eStatusType.TrophyComplete => AchievementManager.instance.IsAlarmSequenceStatusDataActivated(Status),
        eStatusType.MissionPass => MissionPassManager.instance.IsAlarmSequenceStatusDataActivated(),
        eStatusType.StepSeasonPass => StepSeasonPassManager.Instance.IsAlarmSequenceStatusDataActivated(),
        eStatusType.TodayStaff => StaffManager.instance.IsTodayStaffUnlocked() && Parameter1List.Exists(StaffManager.instance.IsTodaysStaff),
        eStatusType.FriendInvite => FriendInviteManager.Instance.IsAlarmSequenceStatusDataActivated() && !CommonUtil.IsExpired(InviteLinkTool.Instance.expireTime),
        eStatusType.LeagueUpMatch => LeagueUpManager.Instance is { IS_PLAYING: true, series: not null },
        _ => false,
    };

    /// <summary>Marks the button while something is new, or waits to be taken.</summary>
    public void SetNotice(UISprite sprite)
    {
        var mark = StatusType switch
        {
            eStatusType.TrophyComplete or eStatusType.TodayStaff or eStatusType.LeagueUpMatch => NOTICE_MARK,
            eStatusType.PromoterMatch when Status == 3 => NOTICE_MARK,
            eStatusType.SeasonPass when SeasonPassManager.instance.IsShowAlarmSequenceNotice() => NOTICE_MARK,
            eStatusType.StepSeasonPass when StepSeasonPassManager.Instance.SetAlarmSequenceNotice() => NOTICE_MARK,
            eStatusType.MissionPass when MissionPassManager.instance.GetNewMissionGroupNotice() || MissionPassManager.instance.GetMissionPassFirstEnter() => NOTICE_NEW,
            eStatusType.MissionPass when MissionPassManager.instance.IsRewardWaiting => NOTICE_MARK,
            eStatusType.Event when EventManager.instance.IsShowAlarmSequenceNotice(Status) => NOTICE_NEW,
            eStatusType.EventModeMatch when EventLeagueManager.instance.EventProgress.Count == 0 => NOTICE_NEW,
            eStatusType.CRMGroup when Status != 2 && !IsSeen => NOTICE_NEW,
            eStatusType.Guide or eStatusType.EventInfoTraction or eStatusType.FriendInvite when !IsSeen => NOTICE_NEW,
            eStatusType.SubScription when SubscriptionManager.NeedShowAlarmSequenceNotice() => NOTICE_MARK_NEW,
            eStatusType.RegularMission when SuperrichMissionManager.instance.IsShowAlarmSequenceNotice() => NOTICE_MARK_NEW,
            eStatusType.TargetMission when TargetMissionManager.Instance.IsShowAlarmSequenceNotice(Status, Parameter1List) => NOTICE_MARK_NEW,
            _ => null,
        };
        sprite.sceneObject.active = mark != null;
        if (mark != null)
            sprite.spriteName = mark;
    }

    /// <summary>The achievements of which the state speaks: some by their numbers, or all between two numbers of alarms.</summary>
    public List<AchievementData> GetAchievements() => Status == 2 ? AchievementTable.Instance.GetAlarmSequenceAchievementList(Parameter1List)
        : [.. Parameter1List.Select(id => AchievementTable.Instance.Get(id)).OfType<AchievementData>()];

    /// <summary>The first of them that the player works at. What opens a part of the game comes first.</summary>
    public AchievementData? GetWorkingAchievement() => AchievementManager.instance.GetWorkingAchievementData([.. GetAchievements().OrderBy(goal => PartOf(goal) == null)]);

    /// <summary>The part that a goal opens; none if that has no screen yet.</summary>
    public static ContentsUnlockData? PartOf(AchievementData goal) =>
        ContentsUnlockTable.Items.Values.FirstOrDefault(part => part.AchvIdList.Contains(goal.AchievementID) && part.Scene.Length > 0 && GameSceneManager.IsOpen(part.Scene));

    /// <summary>The first state tells of an offer only while it is young.</summary>
    bool IsOnOffer =>
        (Status != 1 || CommonUtil.GetElapsTime(row.AlarmDateTime).TotalSeconds < (double)ConstantTable.Instance[ConstantsType.SaleStartGuideProductMaintainTime])
        && AccountDataManager.WealthData?.IsAlarmSequenceStatusDataActivated(Status, Parameter1) == true;
}
