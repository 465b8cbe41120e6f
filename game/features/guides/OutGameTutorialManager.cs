namespace Game.Features.Guides;

// OutGameTutorialManager.Triggers.cs     what must hold before a lesson comes
// OutGameTutorialManager.Indicators.cs   marks that lead from one button to the next

/// <summary>
/// The coach says a few words where the player is for the first time, or at other moments that features tell with
/// <see cref="PlayTutotial"/>. The server knows what he has heard, so each lesson comes once.
/// </summary>
public sealed partial class OutGameTutorialManager : MonoSingleton<OutGameTutorialManager>
{
    public static readonly IntentKey<List<TutorialProgress>> TUTORIAL_LIST = new();
    public static readonly IntentKey<List<IndicatorList>> INDICATOR_LIST = new();
    public static readonly IntentKey<IndicatorProgress> CURRENT_INDICATOR_STATE = new();

    /// <summary>Lessons whose second half is told once the player has done what the first half was about.</summary>
    readonly List<CompulsoryTutorialData> _halfTold = [];

    List<TutorialProgress> totalTutorialList = [];

    /// <summary>A lesson is over, and the server knows it.</summary>
    public event Action<int>? TutorialEnd;

    /// <summary>The coach has said the first word of a lesson that goes on between the buttons of the screen: its number, and its stories.</summary>
    public event Action<int, List<int>>? OnEndStoryTelling;

    /// <summary>Lessons are still to come.</summary>
    public bool use => totalTutorialList.Count > 0;

    /// <summary>The coach speaks.</summary>
    public bool IsTeaching { get; private set; }

    public bool IsOutGameCompleteTutorial(int tutorialID) => !totalTutorialList.Exists(one => one.TutorialID == tutorialID);

    public override void Init(Intent it)
    {
        totalTutorialList = it.Get(TUTORIAL_LIST) ?? [];
        SetClear(it.Get(INDICATOR_LIST), it.Get(CURRENT_INDICATOR_STATE));
    }

    public override void OnReset()
    {
        (totalTutorialList, IsTeaching) = ([], false);
        _halfTold.Clear();
    }

    /// <summary>Shows what belongs to a scene that the player sees for the first time.</summary>
    public void OnSceneChangeEnd(GameSceneData scene)
    {
        PlayTutotial(CheckTimingType.ENTER_MODE);
        MoveIndicators(CheckTimingType.ENTER_MODE);
        PlayIndicator();
    }

    /// <summary>Features tell of moments at which a lesson may begin, and marks come or go.</summary>
    public void Check(CheckTimingType timing)
    {
        if (!PlayTutotial(timing) && _halfTold.Find(lesson => timing == EndOf(lesson)) is { } told)
            PlayCustom03SecondStory(told);
        MoveIndicators(timing);
    }

    /// <summary>Begins the first lesson that is due at this moment; false when there is none.</summary>
    public bool PlayTutotial(CheckTimingType type)
    {
        if (IsTeaching || UIStorytelling.isPlaying)
            return false;

        var due = TutorialTable.Instance.Lessons.Except(_halfTold)
            .FirstOrDefault(row => row.CheckTiming == type && !IsOutGameCompleteTutorial(row.TutorialID) && row.TriggerList.TrueForAll(IsCompleteTrigger));
        if (due == null)
            return false;

        switch (due.FlowKind)
        {
            case FlowKindType.CUSTOM_GEAR_UPGRADE:
                TellWithGift(due);
                break;
            case FlowKindType.CUSTOM_WPBOX_OPEN:
                Tell([due.Value], () => LeaveRest(due));
                break;
            case FlowKindType.CUSTOM_BIOGEARGUIDE:
                // He learns a combo in the ring, and hears the rest when he is back among his chips.
                Tell([due.Value], () =>
                {
                    LeaveRest(due);
                    GameManager.Goto(GameSceneType.SuperComboTutorial);
                });
                break;
            case FlowKindType.CUSTOM_SPONSORGUIDE:
                Tell([due.Value], () => OnEndStoryTelling?.Invoke(due.TutorialID, due.ValueList));
                break;
            case FlowKindType.CUSTOM_TRAININGGOODS_USE:
                Tell([due.ValueList[HealthClubManager.instance.storyTellingIndex++]], () => OnEndStoryTelling?.Invoke(due.TutorialID, due.ValueList));
                break;
            default:
                Tell(due.ValueList, () => RequestEndToturial(due.TutorialID));
                break;
        }
        return true;
    }

    /// <summary>While the server does not know that it is over, the lesson may come again.</summary>
    public void RequestEndToturial(int completeID, Action<List<GameItemReward>>? onGift = null) => TutorialService.EndTutorial(completeID, (result, progress, gift) =>
    {
        if (!result.isSuccess)
            return;
        totalTutorialList = progress ?? totalTutorialList;
        LogManager.OnTutorialEnd(completeID);
        TutorialEnd?.Invoke(completeID);
        onGift?.Invoke(gift ?? []);
    });

    public void Tell(IReadOnlyList<int> stories, Action? finished = null)
    {
        IsTeaching = true;
        UIStorytelling.Play(stories, () =>
        {
            IsTeaching = false;
            finished?.Invoke();
        });
    }

    /// <summary>When the second half follows.</summary>
    static CheckTimingType EndOf(CompulsoryTutorialData lesson) =>
        lesson.FlowKind == FlowKindType.CUSTOM_WPBOX_OPEN ? CheckTimingType.BUTTON_REWARDBOXOPENPOPUP_CLAIMALL : CheckTimingType.BUTTON_BIO;

    /// <summary>The coach gives the player something, and then says what to do with it.</summary>
    void TellWithGift(CompulsoryTutorialData lesson) => Tell([lesson.Value], () => RequestEndToturial(lesson.TutorialID, gift =>
    {
        if (gift.Count > 0)
            ToastCommonRewardIcon.Create(gift).ShowCommonRewardIcon();
        GearUpgradeTutorialManager.instance.StartTutorial([.. lesson.ValueList]);
    }));

    /// <summary>The first half counts as heard: whoever does not do at once what it is about hears it only once.</summary>
    void LeaveRest(CompulsoryTutorialData lesson)
    {
        _halfTold.Add(lesson);
        RequestEndToturial(lesson.TutorialID);
    }

    void PlayCustom03SecondStory(CompulsoryTutorialData lesson)
    {
        _halfTold.Remove(lesson);
        Tell([.. lesson.ValueList.Skip(1)], PlayIndicator);
    }
}
