namespace Game.Features.Guides.Pointing;

/// <summary>The row of the menu that leads home. The menu is closed at first, so it tells of it itself.</summary>
public sealed class AddTutorialCustomUI02 : SceneComponent
{
    public void Init() => OutGameTutorialManager.instance._custom01_1 = this;
}
