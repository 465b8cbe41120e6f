namespace Game.Features.Guides.Steps.Flows;

/// <summary>The first visit to the map of the arcade: whoever waits is chosen, and the way into the ring is shown.</summary>
public sealed class TutorialNpcSelectFlow : TutorialBase
{
    public static void OnSelectNpc1() =>
        UIPanelManager.instance.current?.sceneObject.AllBelow<CharacterListItem>().Find(npc => npc is { isUnlocked: true, isCleared: false })?.OnItemClick();
}
