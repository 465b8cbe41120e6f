namespace Game.Features.Guides.Steps.Widgets;

/// <summary>Among the gear: after the lesson about combos the first chip is shown that the player could wear.</summary>
public sealed class UISuperComboTutorialComponent : SceneComponent
{
    public void StartTutorial()
    {
        if (sceneObject.AllBelow<UIBioGearManageListItem>().FirstOrDefault() is not { } first)
            return;

        TutorialManager.ShowUI();
        TutorialUI.instance?.PointAt(first.sceneObject);
    }
}
