using static Game.Features.Lobby.Alarms.AlarmSequenceManager;

namespace Game.Features.Missions;

/// <summary>The next part of the game that opens, and what the player still has to reach for it.</summary>
public sealed class AchievementAlarm() : AlarmSource(eStatusType.Achievement)
{
    public override bool IsActive(AlarmSequenceStatusNode state) => GetWorking(state) is { } goal && PartOf(goal) != null;

    public override object[] GetDetail(AlarmSequenceStatusNode state)
    {
        var goals = GetAchievements(state);
        return [goals.Count(goal => AchievementManager.instance.IsFinished(goal.AchievementID)), goals.Count, GetWorking(state)?.AchievementValue ?? ""];
    }

    public override object[] GetSpeech(AlarmSequenceStatusNode state) =>
        GetWorking(state) is { } next ? [AchievementTexts.GetTitleText(next), next.AchievementValue, Text($"Opened_{PartOf(next)?.Id}")] : [];

    public override int GetDestination(AlarmSequenceStatusNode state) =>
        AchievementTable.Instance.trophyAchvDestinationData.GetValueOrDefault(GetWorking(state)?.AchievementID ?? 0)?.Set_Destination ?? 0;

    /// <summary>Some by their numbers, or all between two numbers of alarms.</summary>
    static List<AchievementData> GetAchievements(AlarmSequenceStatusNode state) => state.Status == 2
        ? AchievementTable.Instance.GetAlarmSequenceAchievementList(state.Parameter1List)
        : [.. state.Parameter1List.Select(id => AchievementTable.Instance.Get(id)).OfType<AchievementData>()];

    /// <summary>The first of them that the player works at. What opens a part of the game comes first.</summary>
    static AchievementData? GetWorking(AlarmSequenceStatusNode state) =>
        AchievementManager.instance.GetWorkingAchievementData([.. GetAchievements(state).OrderBy(goal => PartOf(goal) == null)]);

    /// <summary>The part that a goal opens; none if that has no screen yet.</summary>
    static ContentsUnlockData? PartOf(AchievementData goal) =>
        ContentsUnlockTable.Items.Values.FirstOrDefault(part => part.AchvIdList.Contains(goal.AchievementID) && part.Scene.Length > 0 && GameSceneManager.IsOpen(part.Scene));
}

/// <summary>A trophy waits to be taken.</summary>
public sealed class TrophyAlarm() : AlarmSource(eStatusType.TrophyComplete)
{
    public override bool IsActive(AlarmSequenceStatusNode state) => AchievementManager.instance.IsAlarmSequenceStatusDataActivated(state.Status);

    public override string GetNotice(AlarmSequenceStatusNode state) => AlarmSequenceStatusNode.NOTICE_NEW;
}
