namespace Game.Features.Training.Sponsors;

/// <summary>The coach has spoken of the sponsors: gives the player some of their gear, and lets him say the rest once it was seen.</summary>
public sealed class UISponsorGuideTutorialComponent : SceneComponent
{
    static SponsorGuideTutorialManager Lesson => SponsorGuideTutorialManager.instance;

    protected override void Enabled() => OutGameTutorialManager.instance.OnEndStoryTelling += OnStartTutorial;

    protected override void Disabled()
    {
        if (OutGameTutorialManager.available)
            OutGameTutorialManager.instance.OnEndStoryTelling -= OnStartTutorial;
    }

    /// <summary>Nobody is shown a gift that the server has not given.</summary>
    void OnStartTutorial(int tutorialID, List<int> valueList)
    {
        Lesson.StartTutorial(valueList);
        OutGameTutorialManager.instance.RequestEndToturial(tutorialID, (_, gift) =>
        {
            if (gift.Count == 0)
                NextStoryTelling();
            else if (!UIPopupManager.instance.IsShowPopup(UISponsorGuideTutorialItemPopup.NAME))
                UIPopupUtil.ShowPopup(UISponsorGuideTutorialItemPopup.NAME,
                    new() { { UIGearUpgradeTutorialItemPopup.TUTORIAL_ITEM_LIST, gift }, { UIGearUpgradeTutorialItemPopup.TUTORIAL_FLOW_01, NextStoryTelling } });
        });
    }

    static void NextStoryTelling() => OutGameTutorialManager.instance.Tell(Lesson.NextStory, Lesson.FinishTutorial);
}
