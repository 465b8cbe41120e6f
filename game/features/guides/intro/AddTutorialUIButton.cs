namespace Game.Features.Guides.Intro;

/// <summary>A button of the ring's screen that lessons switch on and off.</summary>
public sealed class AddTutorialUIButton : SceneComponent
{
    protected override void Created()
    {
        if (sceneObject.Get<TouchArea>() is { } collider)
            IntroTutorialManager.instance.AddTutorialRoundPanelButton(collider);
    }
}
