using static Game.Features.Guides.Steps.Widgets.UIMainPanelTutorialBlurItem;

namespace Game.Features.Guides.Steps.Widgets;

/// <summary>Puts the lobby out of focus, but for what a lesson is about.</summary>
public sealed class UIMainPanelTutorialBlur : SceneComponent
{
    public void SetTutorialBlur(eMainPanelTutorialType type)
    {
        if (sceneObject.AllBelow<UIMainPanelTutorialBlurItem>().Find(item => item.tutorialType == type) is not { } item)
            return;

        TutorialManager.ShowUI();
        TutorialUI.instance?.PointAt(item.sceneObject, isBlurred: true);
    }
}
