namespace Velmora;

/// <summary>Lies over the scenes before and after the first lesson: captions, and the way past them.</summary>
public sealed class UITutorialPanel : UIPanelActivity, IBackable
{
    public UIDialog? Dialog;

    public override bool isSkippable => true;

    /// <summary>The scenes call it by name.</summary>
    public void ShowCaption(string stringId) => Dialog.OrNull()?.Show(StringTable.Instance.GetItem(stringId));

    public void Skip()
    {
        if (GameManager.curGameMode is IntroTutorialMode intro)
            intro.Skip();
        else if (GameManager.curGameMode is TutorialFightMode fight)
            fight.SkipOutro();
    }

    /// <summary>For whoever has boxed before.</summary>
    public void SkipLesson() => IntroTutorialManager.instance.TutorialEndCheat();

    public bool Back()
    {
        Skip();
        return true;
    }
}
