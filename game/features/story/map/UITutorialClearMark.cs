namespace Game.Features.Story.Map;

/// <summary>Stands below opponents with whom one only trains: what the chosen one is good for, and that nothing hangs on it.</summary>
public sealed class UITutorialClearMark : SceneComponent
{
    public UILabel _title = null!, _type = null!;

    public void Show(AIPlayerData? npc)
    {
        sceneObject.active = npc is { IsTutorialNPC: true };
        if (!sceneObject.active)
            return;

        _title.SetTextWithId("Scene_ArcadeNpcSelect_TutorialNpc_Title");
        _type.SetTextWithId($"Scene_ArcadeNpcSelect_TutorialNpc_Desc_{npc!.Npc_ID}");
    }
}
