namespace Game.Telemetry;

/// <summary>What the log says of the player himself. Steps of new players tell what else they have done by then.</summary>
public sealed partial class LogManager
{
    /// <summary>The first levels have names of their own in the analytics, and so have the marks that lead a newcomer.</summary>
    const int FirstLevel = 10000, FirstLevelAction = 500000, FirstMarks = 901, FirstMarksAction = 909;

    /// <summary>Lessons of the coach, by their numbers in the table: at the goals, at the boxers, at the ranking.</summary>
    const int Goals = 12, Boxers = 13, Ranking = 21;

    /// <summary>Each has its place in the line of the log. It has places for more lessons than the coach gives.</summary>
    static readonly int[] _lateLessons = [15, 16, 18, 19], _allLessons = [9, 10, Boxers, 14, .. _lateLessons, 20];

    /// <summary>Who the player is: his level, his number and his star points.</summary>
    public static string[] Player => [$"{AccountDataManager.UserData?.Level ?? 0}", $"{AccountDataManager.UserData?.MemberIDX ?? 0}", $"{AccountDataManager.UserData?.LeaderScore ?? 0}"];

    /// <summary>A lesson of the coach is over. With the ranking a newcomer has seen what there is, and partners hear of that, too.</summary>
    public static void OnTutorialEnd(int id)
    {
        UserAction($"TUTORIAL_END_{id:D2}", id switch
        {
            Goals => [.. Heard(_lateLessons)],
            Boxers => [$"{OutGameTutorialManager.instance.IsOutGameCompleteTutorial(Ranking)}"],
            Ranking => Training,
            _ => [],
        });
        if (id == Ranking)
            MarketingToolManager.instance.UserAction(MarketingBase.ActionName.TutorialEnd);
    }

    /// <summary>A set of marks has led the player to its end.</summary>
    public static void OnIndicatorEnd(int id) => UserAction($"INDICATOR_END_{id - FirstMarks + FirstMarksAction}");

    /// <summary>An achievement is reached.</summary>
    public static void AchievementAction(int achievementID)
    {
        var name = $"ACHIEVEMENT_END_{(achievementID is > FirstLevel and < 2 * FirstLevel ? achievementID - FirstLevel + FirstLevelAction : achievementID)}";
        UserAction(name, [$"{AccountDataManager.UserData?.Level ?? 0}", $"{AccountDataManager.UserData?.LeaderScore ?? 0}", .. Training]);
    }

    /// <summary>Whether the coach works (-1 without one), the skill points that are used and all of them, and the lessons that are over.</summary>
    static string[] Training
    {
        get
        {
            var boxer = AccountDataManager.UserData?.MainCharacterData as AccountCharacterData;
            var coach = TrainingManager.available ? TrainingManager.instance.GetCoachStatus() : null;
            return
            [
                coach == null ? "-1" : coach.TaskState != eTaskType.REST && !TrainingManager.isWorkDone(coach) ? "1" : "0", $"{boxer?.GetUseSkillPoint() ?? 0}", $"{boxer?.GetTotalSkillPoint() ?? 0}",
                .. Heard(_allLessons),
            ];
        }
    }

    static IEnumerable<string> Heard(int[] lessons) => lessons.Select(id => $"{OutGameTutorialManager.instance.IsLogOutGameCompleteTutorial(id)}");
}
