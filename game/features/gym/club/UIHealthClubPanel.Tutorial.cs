namespace Game.Features.Gym.Club;

/// <summary>
/// On the player's first visit the coach leads him to a training that costs nothing. Everything is dark but what is to be tapped next: a machine,
/// its place, and after a look at what it brings, the button.
/// </summary>
public sealed partial class UIHealthClubPanel : ITakesEnter
{
    /// <summary>Depths of what was lifted out of the dark.</summary>
    readonly Dictionary<RenderPanel, int> savedDepthDic = [];

    /// <summary>0 while nobody is led.</summary>
    int tutorialID;

    /// <summary>What a tap would do now, for whoever plays with keys. None while nothing waits for one.</summary>
    Action? _awaited;

    /// <summary>The key that ended the coach's words does no more than that.</summary>
    int _awaitedSince;

    /// <summary>The finger, and the dark below it.</summary>
    public RenderPanel targetTapani = null!, blackBG = null!;

    /// <summary>What the row brings, and the button that trains.</summary>
    public SceneObject previewPanel = null!, confirmPanel = null!;
    public SceneObject bubbleText = null!;

    int depthBG => blackBG.depth;

    public bool PressMarked()
    {
        if (_awaited is not { } tap || _awaitedSince == Clock.frame)
            return false;

        tap();
        return true;
    }

    /// <summary>The player has seen what the row brings.</summary>
    public void Tutorial4()
    {
        _awaited = null;
        bubbleText.active = false;
        ResetDepth(previewPanel);
        PlayNext(Tutorial5);
    }

    /// <summary>Whoever goes before the end is led again next time.</summary>
    public void LeaveTutorial()
    {
        OutGameTutorialManager.instance.OnEndStoryTelling -= StartTutorial;
        ResetDepths();
        tutorialID = 0;
        hcm.IsTutorial = false;
    }

    void CheckTutorial()
    {
        ResetDepths();
        hcm.IsTutorial = !OutGameTutorialManager.instance.IsOutGameCompleteTutorial(TutorialTable.HealthClubLesson);
        hcm.storyTellingIndex = hcm.IsTutorial ? 0 : hcm.storyTellingIndex;
        OutGameTutorialManager.instance.OnEndStoryTelling += StartTutorial;
    }

    /// <summary>The coach has said what the place is for: now the first machine is to be tapped.</summary>
    void StartTutorial(int id, List<int> stories)
    {
        if (id != TutorialTable.HealthClubLesson || _goodsList.Items.Count == 0)
            return;

        (tutorialID, hcm.tutorialValues, hcm.IsTutorial) = (id, stories, true);
        blackBG.sceneObject.active = true;
        Raise(_goodsList.Items[0].target, isTapped: true);
        Await(() => _goodsList.Items[0].target.Send("OnClick"));
    }

    /// <summary>It waits for its place.</summary>
    void Tutorial2()
    {
        ResetDepth(_goodsList.Items[0].target);
        Raise(trainingSlot[0].sceneObject, isTapped: true);
        Await(() => Place(trainingSlot[0]));
    }

    /// <summary>It stands there: what will it bring?</summary>
    void Tutorial3()
    {
        targetTapani.sceneObject.active = false;
        bubbleText.active = true;
        Raise(previewPanel);
        Await(Tutorial4);
    }

    void Tutorial5()
    {
        Raise(previewPanel);
        Raise(confirmPanel, isTapped: true);
        Await(OnConfirm);
    }

    void Await(Action tap) => (_awaited, _awaitedSince) = (tap, Clock.frame);

    /// <summary>The training has been asked for. It may still fail: then the player knows what to do.</summary>
    public void EndTutorial()
    {
        if (tutorialID == 0)
            return;

        OutGameTutorialManager.instance.RequestEndToturial(tutorialID, null);
        (tutorialID, hcm.IsTutorial) = (0, false);
        ResetDepths();
        if (CurrentSlotCount == 0)
            LoadTrainingSlots();
        SetSimulationExp();
    }

    /// <summary>Back from his first training the player hears one thing more.</summary>
    void TellLastWord()
    {
        if (!hcm.isTutorialEnd)
            return;

        hcm.isTutorialEnd = false;
        PlayNext(() => hcm.storyTellingIndex = 0);
    }

    static void PlayNext(Action finished) => OutGameTutorialManager.instance.Tell([hcm.tutorialValues.ElementAtOrDefault(hcm.storyTellingIndex++)], finished);

    /// <summary>Lifts something out of the dark.</summary>
    void Raise(SceneObject target, bool isTapped = false)
    {
        var above = RenderPanel.Above(target)?.depth ?? 0;
        if (target.Get<RenderPanel>() is not { } panel)
            (panel = target.Add<RenderPanel>()).depth = above + 1;
        savedDepthDic.TryAdd(panel, panel.depth);
        panel.depth = depthBG + 2;
        if (isTapped)
            MoveTapani(target.transform);
    }

    void MoveTapani(Transform parent)
    {
        targetTapani.sceneObject.active = false;
        targetTapani.transform.position = parent.position;
        targetTapani.depth = depthBG + 3;
        targetTapani.sceneObject.active = true;
    }

    void ResetDepth(SceneObject target)
    {
        if (target.Get<RenderPanel>() is { } panel && savedDepthDic.Remove(panel, out var depth))
            panel.depth = depth;
    }

    void ResetDepths()
    {
        foreach (var (panel, depth) in savedDepthDic)
            panel.depth = depth;
        savedDepthDic.Clear();
        _awaited = null;
        (targetTapani.sceneObject.active, blackBG.sceneObject.active, bubbleText.active) = (false, false, false);
    }
}
