namespace Game.Features.Guides;

/// <summary>
/// The coach says a few words where the player is for the first time, or at other moments that features tell with
/// <see cref="PlayTutorial"/>. The server knows what he has heard, so each lesson comes once.
/// </summary>
public sealed class OutGameTutorialManager : MonoSingleton<OutGameTutorialManager>
{
    public static readonly IntentKey<List<TutorialProgress>> TUTORIAL_LIST = new();

    /// <summary>What must hold before a lesson comes. Other kinds never do.</summary>
    static readonly Dictionary<TriggerKindType, Func<string, bool>> _conditions = new()
    {
        [TriggerKindType.TUTORIAL_COMPLETE] = value => instance.IsOutGameCompleteTutorial(Number(value)),
        [TriggerKindType.ACHIEVEMENT_COMPLETE] = value => AchievementManager.instance.IsFinished(Number(value)),
        [TriggerKindType.ENTER_MODE] = value => GameManager.curSceneName == value,
        [TriggerKindType.GET_TIMEBOX] = value => TimeBoxService.IsExistTimeBox(Number(value)),
        [TriggerKindType.BOX_DELIVERING] = _ => TimeBoxService.GetSlotCount(TimeBoxSlotState.Progress) > 0,
        [TriggerKindType.CURRENT_TIER] = value => DivisionLeagueManager.instance.myTierGrade == Number(value),
    };

    List<TutorialProgress> totalTutorialList = [];

    /// <summary>A lesson is over, and the server knows it.</summary>
    public event Action<int>? TutorialEnd;

    /// <summary>Lessons are still to come.</summary>
    public bool use => totalTutorialList.Count > 0;

    /// <summary>The coach speaks.</summary>
    public bool IsTeaching { get; private set; }

    public bool IsOutGameCompleteTutorial(int tutorialID) => !totalTutorialList.Exists(one => one.TutorialID == tutorialID);

    public override void Init(Intent it) => totalTutorialList = it.Get(TUTORIAL_LIST) ?? [];

    public override void OnReset() => (totalTutorialList, IsTeaching) = ([], false);

    /// <summary>Shows what belongs to a scene that the player sees for the first time.</summary>
    public void OnSceneChangeEnd(GameSceneData scene) => PlayTutorial(CheckTimingType.ENTER_MODE);

    /// <summary>Begins the first lesson that is due at this moment; false when there is none.</summary>
    public bool PlayTutorial(CheckTimingType timing)
    {
        if (IsTeaching || UIStorytelling.isPlaying)
            return false;

        var due = TutorialTable.Instance.Lessons.Find(row => row.CheckTiming == timing && row.FlowKind == FlowKindType.STORYTELLING
            && !IsOutGameCompleteTutorial(row.TutorialID) && row.TriggerList.TrueForAll(IsComplete));
        if (due == null)
            return false;

        IsTeaching = true;
        UIStorytelling.Play(due.ValueList, () =>
        {
            IsTeaching = false;
            RequestEndTutorial(due.TutorialID);
        });
        return true;
    }

    /// <summary>While the server does not know that it is over, the lesson may come again.</summary>
    public void RequestEndTutorial(int completeID) => TutorialService.EndTutorial(completeID, (result, progress) =>
    {
        if (!result.isSuccess)
            return;
        totalTutorialList = progress ?? totalTutorialList;
        LogManager.UserAction($"TUTORIAL_END_{completeID:D2}");
        TutorialEnd?.Invoke(completeID);
    });

    static bool IsComplete(int triggerId) => TutorialTable.Instance.GetTutorialTrigger(triggerId) is { } trigger
        && _conditions.GetValueOrDefault(trigger.TriggerKind)?.Invoke(trigger.TriggerValue) == true;

    static int Number(string value) => int.TryParse(value, out var number) ? number : 0;
}

/// <summary>Requests about lessons.</summary>
public sealed class TutorialService : ServiceBase
{
    public static void EndTutorial(int tutorial_id, Action<QuorinsResult, List<TutorialProgress>?>? result) => Ask<List<TutorialProgress>>(
        ZRServiceAddress.url_requestEndTutorial, Body(("TUTORIAL_ID", tutorial_id)), "TUTORIAL_LIST",
        (answer, progress) => result?.Invoke(answer, progress), quiet: true);
}
