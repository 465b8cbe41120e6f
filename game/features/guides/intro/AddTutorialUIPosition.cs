namespace Game.Features.Guides.Intro;

/// <summary>A place on a screen, by the name of its object, where the first lesson hangs what it has to say.</summary>
public sealed class AddTutorialUIPosition : SceneComponent
{
    protected override void Enabled() => IntroTutorialManager.instance.AddTutorialUIPosition(sceneObject.name, this);

    protected override void Destroyed()
    {
        if (IntroTutorialManager.available)
            IntroTutorialManager.instance.RemoveTutorialUIPosition(sceneObject.name, this);
    }
}
