using static Game.Features.Lobby.Alarms.AlarmSequenceManager;

namespace Game.Features.Lobby.Alarms;

/// <summary>What the second line of the title and the speech tell of each feature.</summary>
public partial class UIAlarmSequenceButton
{
    /// <summary>In place of the time that is left for missions, once it is over.</summary>
    const string MissionPeriodEnd = "AlarmSequence_TargetMission_StringValue_MissionAchievablePeriodEnd";

    static object[] TicketsOfToday => [EventManager.instance.tkEventMyInfo?.today_ticket ?? 0, EventManager.instance.tkEventInfo?.TodayMax_Count ?? 0];

    void SetDetails(AlarmSequenceStatusNode state)
    {
        switch (state.StatusType)
        {
            case eStatusType.Achievement when state.GetWorkingAchievement() is { } next:
                var goals = state.GetAchievements();
                SetTexts(state, [goals.Count(goal => AchievementManager.instance.IsFinished(goal.AchievementID)), goals.Count, next.AchievementValue],
                    AchievementTexts.GetTitleText(next), next.AchievementValue, Text($"Opened_{AlarmSequenceStatusNode.PartOf(next)?.Id}"));
                break;
            case eStatusType.Event:
                SetTexts(state, TicketsOfToday, TicketsOfToday);
                break;
            case eStatusType.Staff:
                SetTexts(state, [], Text(state.TargetStaff?.StaffName ?? ""));
                break;
            case eStatusType.PromoterMatch:
                var promoter = PromoterMatchManager.instance;
                SetTexts(state, [promoter.GetLeftCount()], promoter.GetLeftCount(), promoter.OpponentData?.Name ?? "");
                break;
            case eStatusType.EventModeMatch:
                SetTexts(state, [], EventLeagueManager.instance.eventLeagueName);
                break;
            case eStatusType.SubScription:
                SetTexts(state, [], Text(SubscriptionManager.IsRemainingReceptibleReward() ? "Alarm_Club_Gift" : "Alarm_Club_Always"));
                break;
            case eStatusType.EventInfoTraction:
                SetTexts(state, [], Text(EventTractionDataManager.instance.SpecialDay?.TitleString ?? ""));
                break;
            case eStatusType.RegularMission:
                var missions = SuperrichMissionManager.instance.DailyMissionGroup.Missions;
                var cleared = missions.Count(mission => mission.IsClearMission);
                SetTexts(state, [cleared, missions.Count], cleared, missions.Count);
                break;
            case eStatusType.TargetMission:
                var (done, all) = TargetMissionManager.Instance.GetProgress(state.Status, state.Parameter1List);
                SetTexts(state, state.Status == 1 ? [Text(MissionPeriodEnd)] : [done, all], done, all);
                break;
            default:
                SetTexts(state, []);
                break;
        }
    }

    void SetTexts(AlarmSequenceStatusNode state, object[] detail, params object[] speech)
    {
        var isDual = state.IconDescStringID.Length > 0;
        (_titleMono.sceneObject.active, _titleDualUp.sceneObject.active, _titleDualDown.sceneObject.active) = (!isDual, isDual, isDual);
        _titleMono.text = _titleDualUp.text = Text(state.TitleStringID);
        if (isDual && GetRemainTimeSetter(state)?.Invoke(_titleDualDown) != false)
            _titleDualDown.text = detail.Length > 0 ? StringTable.Instance.Format(state.IconDescStringID, detail) ?? "" : Text(state.IconDescStringID);
        _speechBubbleDescription.text = speech.Length > 0 ? StringTable.Instance.Format(state.SpeechBubbleDescStringID, speech) ?? "" : Text(state.SpeechBubbleDescStringID);
    }

    /// <summary>Some tell how much time is left.</summary>
    static Func<UILabel, bool>? GetRemainTimeSetter(AlarmSequenceStatusNode state) => state.StatusType switch
    {
        eStatusType.SeasonPass => state.SetSeasonPassRemainTime,
        eStatusType.MissionPass => state.SetMissionPassRemainTime,
        eStatusType.LeagueUpMatch => state.SetLeagueUpMatchRemainTime,
        eStatusType.CRMGroup => state.SetCRMGroupRemainTime,
        eStatusType.EventModeMatch => state.SetEventModeMatchRemainTime,
        eStatusType.EventInfoTraction => state.SetEventInfoTractionRemainTime,
        eStatusType.TargetMission when state.Status == 1 => state.SetTargetMissionRemainTime,
        eStatusType.PromoterMatch when state.Status == 3 => state.SetPromoterMatchRemainTime,
        eStatusType.Staff => state.SetStaffRemainTime,
        eStatusType.FriendInvite => state.SetFriendInviteRemainTime,
        _ => null,
    };

    static string Text(string key) => StringTable.Instance.GetItem(key);
}
