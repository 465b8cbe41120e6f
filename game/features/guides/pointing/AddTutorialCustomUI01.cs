namespace Game.Features.Guides.Pointing;

/// <summary>The button that opens the menu.</summary>
public sealed class AddTutorialCustomUI01 : SceneComponent
{
    protected override void Created() => OutGameTutorialManager.instance._custom01_0 = this;
}
