namespace Game.Features.Story.Map;

/// <summary>The opponents of one hall, of whom one is chosen.</summary>
public sealed class UINpcGroup : SceneComponent
{
    const string ItemTemplate = "prefabs/ui/uiitems/OpponentRow";

    readonly Dictionary<int, CharacterListItem> _table = [];
    List<CharacterListItem> _npcs = [];
    CharacterListItem? _prevSelected;

    /// <summary>Where they stand.</summary>
    public SceneObject[] _Spots = [];

    /// <summary>Says of those with whom one only trains what they are for.</summary>
    public UITutorialClearMark practice = null!;

    /// <summary>None: nobody is chosen any more.</summary>
    [Runtime] public Action<CharacterListItem?>? onSelectNpc { get; set; }

    public void Init(NpcGroupData group)
    {
        for (var i = 0; i < group.npcCount; i++)
        {
            var spot = _Spots.ElementAtOrDefault(i) ?? sceneObject;
            if (Npc.instance.GetNpcData(group.NpcIdxList[i]) is { } person
                && CharacterListItem.Create(ItemTemplate, this, person, spot.transform, boss: !group.isTraining && i == group.npcCount - 1) is { } item)
            {
                item.way.sceneObject.active = i > 0 && !group.isTraining;
                _table[person.Npc_ID] = item;
            }
        }
        _npcs = [.. _table.Values];
    }

    public CharacterListItem? GetNpcItem(int npcId) => _table.GetValueOrDefault(npcId);

    /// <summary>They may have been beaten meanwhile.</summary>
    public void RefreshGroup(NpcGroupData group)
    {
        foreach (var item in _npcs)
            item.Init(this, item.npcData, boss: !group.isTraining && group.NpcIdxList[^1] == item.npcData.Npc_ID);
        if (_prevSelected is { isUnlocked: true } chosen)
            Select(chosen);
    }

    /// <summary>Who can't be fought yet is shown all the same.</summary>
    public void Select(int npcId) => Select(GetNpcItem(npcId));

    public void Deselect() => Select(null);

    public void PlayClear(int npcId)
    {
        if (GetNpcItem(npcId) is { } item)
            item.PlayClear();
        else
            sceneObject.GetAbove<UIArcadeWorldMap>()?.OnNpcClearEnd();
    }

    public void PlayUnlock(int npcId)
    {
        if (GetNpcItem(npcId) is { } item)
            item.PlayUnlock();
        else
            sceneObject.GetAbove<UIArcadeWorldMap>()?.OnNpcUnlockEnd();
    }

    public void OnItemClick(CharacterListItem item) => Select(item);

    void Select(CharacterListItem? item)
    {
        if (_prevSelected != item)
            _prevSelected?.Deselect();
        _prevSelected = item;
        practice.Show(item?.npcData);
        onSelectNpc?.Invoke(item);
        item?.Select();
    }
}
