namespace Game.Features.Guides.Pointing;

/// <summary>Lies over a whole screen, below the bar at the top.</summary>
public sealed class AddTutorialCustomUIBack : SceneComponent
{
    protected override void Created() => OutGameTutorialManager.instance._custom01_Back = this;
}
