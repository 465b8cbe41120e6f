namespace Game.Features.Story.Map;

/// <summary>The opponents of one hall, of whom one is chosen.</summary>
public sealed class UINpcGroup : SceneComponent
{
    const float FadeTime = 0.2f;

    NpcGroupData? selectedGroup;

    public CharacterListItem[] _npcs = [];

    [Runtime] public Action<CharacterListItem>? onSelectNpc { get; set; }

    [Runtime] public CharacterListItem? selectedNpc { get; private set; }

    public void RefreshGroup(NpcGroupData group)
    {
        for (var i = 0; i < _npcs.Length; i++)
            _npcs[i].Init(group.NpcIdxList.ElementAtOrDefault(i), isFirst: i == 0, isBoss: i == group.npcCount - 1);
        if (selectedGroup == group)
            return;

        // Whoever comes to another hall sees them step out of the dark.
        selectedGroup = group;
        if (sceneObject.Get<RenderPanel>() is not { } panel)
            return;
        panel.alpha = 0;
        Tweens.Fade(panel, 1, FadeTime);
    }

    public CharacterListItem? GetNpcItem(int npcId) => Array.Find(_npcs, item => item.npcId == npcId);

    /// <summary>Who can't be fought yet is shown all the same.</summary>
    public void Select(CharacterListItem? item)
    {
        if (item == null)
            return;

        selectedNpc = item;
        foreach (var one in _npcs)
            one.Select(one == item);
        onSelectNpc?.Invoke(item);
    }

    public void OnItemClick(CharacterListItem item)
    {
        if (sceneObject.GetAbove<UIArcadeWorldMap>() is { locked: false })
            Select(item);
    }
}

/// <summary>An opponent on the map: whether he waits, whether he was beaten, and how well.</summary>
public sealed class CharacterListItem : SceneComponent
{
    public UINpcItem npcUI = null!;

    /// <summary>The way here from whoever stands above.</summary>
    public UIAnimTreeNode way = null!;

    [Runtime] public int npcId { get; private set; }

    [Runtime] public bool isUnlocked { get; private set; }

    [Runtime] public bool isCleared { get; private set; }

    static ArcadeProgressManager Progress => ArcadeProgressManager.instance;

    public void Init(int id, bool isFirst, bool isBoss)
    {
        npcId = id;
        var person = Npc.instance.GetNpcData(id);
        sceneObject.active = person != null;
        if (person == null)
            return;

        // What has just changed is still to be shown.
        isCleared = Progress.IsOpponentClear(id) && Progress.clearOpponent?.NpcID != id;
        isUnlocked = Progress.IsOpponentUnlock(id) && Progress.unlockOpponent?.NpcID != id;
        npcUI.SetNpcUI(person);
        npcUI.SetBossMark(isBoss);
        npcUI.Unlock(isUnlocked);
        npcUI.Clear(isCleared, id);
        way.sceneObject.active = !isFirst;
        way.SetLine(isUnlocked);
    }

    public void OnItemClick() => sceneObject.GetAbove<UINpcGroup>()?.OnItemClick(this);

    public void Select(bool isChosen)
    {
        npcUI.Select(isChosen);
        if (!isChosen)
            return;
        if (isUnlocked)
            Progress.SetNextOpponent(npcId);
        else
            npcUI.TweenRestart(UINpcItem.TweenType.Lock);
    }

    public void PlayClear()
    {
        isCleared = true;
        npcUI.Clear(true, npcId);
        npcUI.TweenRestart(UINpcItem.TweenType.Clear);
        Sounds.Play("Global_UI_Tier_Up");
    }

    /// <summary>The way leads to him, and there he is.</summary>
    public void PlayUnlock()
    {
        isUnlocked = true;
        way.onAnimComplete.Set(OnUnlockAnimEnd);
        if (way.sceneObject.isShown)
            way.PlayLine();
        else
            OnUnlockAnimEnd();
    }

    void OnUnlockAnimEnd()
    {
        npcUI.Unlock(true);
        npcUI.TweenRestart(UINpcItem.TweenType.UnLock);
        Sounds.Play("Global_UI_Tab");
    }
}

/// <summary>How an opponent looks on the map: closed or open, beaten with a grade, the boss of his hall.</summary>
public sealed class UINpcItem : SceneComponent
{
    public enum TweenType { None, Lock, UnLock, Clear }

    /// <summary>Whoever does not wait yet is a shape in the dark.</summary>
    static readonly Color Shape = Color.Hex("1E2B26");

    public UISprite _npcImage = null!, flag = null!;
    public UILabel _labelNpcName = null!, level = null!;
    public SceneObject chosen = null!, _locked = null!, _open = null!, _BossMark = null!;

    /// <summary>He was beaten, and so well.</summary>
    public UIGrade _clearMark = null!;

    public void SetNpcUI(AIPlayerData person)
    {
        _npcImage.SetPortrait(person);
        flag.SetFlagImage(person.Country);
        _labelNpcName.text = person.Name;
        level.SetTextWithId("Scene_OpponentSearchPanel_Level", person.Level);
    }

    public void SetBossMark(bool isBoss) => _BossMark.active = isBoss;

    public void Unlock(bool isUnlocked)
    {
        (_locked.active, _open.active) = (!isUnlocked, isUnlocked);
        _npcImage.color = isUnlocked ? Color.white : Shape;
    }

    public void Clear(bool isClear, int npcId)
    {
        _clearMark.sceneObject.active = isClear;
        var grade = $"{ArcadeRewardData.GetMatchResultGrade(npcId)}";
        _clearMark.Set(grade, grade);
    }

    public void Select(bool isChosen) => chosen.active = isChosen;

    public void TweenRestart(TweenType type) => Tweens.RestartAll(type switch
    {
        TweenType.Lock => _locked,
        TweenType.UnLock => _open,
        _ => _clearMark.sceneObject,
    });
}
