namespace Game.Features.Guides.Steps.Actions;

/// <summary>Hangs something at a place of the ring's screen, until <see cref="IntroTutorialManager"/> takes it off.</summary>
public sealed class AttachTutorialUI : GraphAction
{
    public enum UIType { ActionImage, Text, Dimmed, Mission, CasterText, GuideImage }

    [Chief] public UIType type;

    /// <summary>The place, the template, and what it says.</summary>
    public string targetName = "", attachItemPath = "", stringID = "";

    static IntroTutorialManager Lessons => IntroTutorialManager.instance;

    public override void OnEnter()
    {
        var made = Lessons.GetAttachPositionSceneling(targetName)?.transform.AttatchObject(attachItemPath);
        if (made == null)
        {
            Finish();
            return;
        }

        switch (type)
        {
            case UIType.ActionImage: Lessons.SetActionImageObject(made); break;
            case UIType.Text:
                made.Get<TutorialTextGuideItem>()?.SetText(stringID);
                Lessons.SetTextObject(made);
                break;
            case UIType.Dimmed: Lessons.SetDimmedObject(made); break;
            case UIType.Mission: Lessons.SetMissionObject(made, stringID); break;
            case UIType.CasterText: Lessons.SetCasterTextObject(made, stringID); break;
            default: Lessons.SetGuideImageObject(made); break;
        }
        Finish();
    }
}
