namespace Game.Features.Guides.Steps.Widgets;

/// <summary>Something in the lobby at which a lesson points.</summary>
public sealed class UIMainPanelTutorialBlurItem : SceneComponent
{
    public enum eMainPanelTutorialType { TUTORIAL_NONE, TUTORIAL_WINNINGBOX }

    public eMainPanelTutorialType tutorialType;
}
