namespace Game.Features.Story.Map;

/// <summary>An opponent on the map: whether he waits, whether he was beaten, and how well.</summary>
public sealed class CharacterListItem : SceneComponent
{
    /// <summary>Seconds in which a change is seen before somebody speaks of it.</summary>
    const float Beat = 0.8f;

    UINpcGroup? _group;

    public UINpcItem npcUI = null!;

    /// <summary>The way here from whoever stands above.</summary>
    public UIAnimTreeNode way = null!;

    [Runtime] public AIPlayerData npcData { get; private set; } = null!;

    [Runtime] public bool isUnlocked { get; private set; }

    [Runtime] public bool isCleared { get; private set; }

    static ArcadeProgressManager Progress => ArcadeProgressManager.instance;

    UIArcadeWorldMap? Map => sceneObject.GetAbove<UIArcadeWorldMap>();

    public static CharacterListItem? Create(string template, UINpcGroup group, AIPlayerData npcData, Transform parent, bool boss)
    {
        var item = parent.AttatchObject<CharacterListItem>(template);
        item?.Init(group, npcData, boss);
        return item;
    }

    public void Init(UINpcGroup group, AIPlayerData person, bool boss)
    {
        // The map may be entered anew while something was being shown, and then shows all of it again.
        CancelCalls();
        (_group, npcData) = (group, person);
        npcUI.SetNpcUI(person);
        npcUI.SetBossMark(boss);
        RefreshToLevel();
    }

    public void OnItemClick()
    {
        if (Map is { locked: false })
            _group?.OnItemClick(this);
    }

    public void Select()
    {
        npcUI.portrait.OnSelectAnimation();
        if (npcData.IsTutorialNPC)
            return;
        if (isUnlocked)
            Progress.SetNextOpponent(npcData.Npc_ID);
        else
            npcUI.TweenRestart(UINpcItem.TweenType.Lock);
    }

    public void Deselect() => npcUI.portrait.OnDeselectAnimation();

    public void PlayClear()
    {
        isCleared = true;
        npcUI.Clear(true, npcData.Npc_ID);
        npcUI.TweenRestart(UINpcItem.TweenType.Clear);
        Sounds.Play("Global_UI_Tier_Up");
        CallLater(nameof(OnClearAnimEnd), Beat);
    }

    /// <summary>The way leads to him, and there he is.</summary>
    public void PlayUnlock()
    {
        isUnlocked = true;
        way.onAnimComplete.Set(StepOut);
        if (way.sceneObject.isShown)
            way.PlayLine();
        else
            StepOut();
    }

    /// <summary>What has just changed is still to be shown.</summary>
    void RefreshToLevel()
    {
        var id = npcData.Npc_ID;
        isCleared = npcData.IsTutorialNPC || Progress.IsOpponentClear(id) && Progress.clearOpponent?.NpcID != id;
        isUnlocked = npcData.IsTutorialNPC || Progress.IsOpponentUnlock(id) && Progress.unlockOpponent?.NpcID != id;
        npcUI.Unlock(isUnlocked);
        npcUI.Clear(isCleared && !npcData.IsTutorialNPC, id);
        way.SetLine(isUnlocked);
    }

    void StepOut()
    {
        npcUI.Unlock(true);
        npcUI.TweenRestart(UINpcItem.TweenType.UnLock);
        Sounds.Play("Global_UI_Tab");
        CallLater(nameof(OnUnlockAnimEnd), Beat);
    }

    void OnClearAnimEnd() => Map?.OnNpcClearEnd();

    void OnUnlockAnimEnd() => Map?.OnNpcUnlockEnd();
}
