namespace Game.Features.Guides.Intro;

/// <summary>A button of the ring's screen that lessons switch on and off.</summary>
public sealed class AddTutorialUIButton : SceneComponent
{
    TouchArea? _button;

    protected override void Created()
    {
        _button = sceneObject.Get<TouchArea>();
        if (_button != null)
            IntroTutorialManager.instance.AddTutorialRoundPanelButton(_button);
    }

    protected override void Destroyed()
    {
        if (_button is not null && IntroTutorialManager.available)
            IntroTutorialManager.instance.RemoveTutorialRoundPanelButton(_button);
    }
}
