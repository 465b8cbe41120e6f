namespace Game.Match.Hud;

/// <summary>The icons of the buffs on both boxers, in the order in which they came. Those that went are used again.</summary>
/// <param name="gridOf">Where the icons of the player stand, and those of his opponent.</param>
public sealed class BuffIcons(Func<bool, UIGrid> gridOf)
{
    const string buffPrefabName = "BuffItem";

    readonly Queue<UIBuffItem> emptyBuffQueue = [];

    public List<UIBuffItem> playerBuffList { get; } = [];

    public List<UIBuffItem> enemyBuffList { get; } = [];

    public IEnumerable<UIBuffItem> All => playerBuffList.Concat(enemyBuffList);

    public List<UIBuffItem> Of(Character boxer) => GameManager.IsPlayer(boxer) ? playerBuffList : enemyBuffList;

    public void OnAddBuff(BuffObject buff)
    {
        if (buff.target.OrNull() is not { } target || buff.buffItemData is { hasIcon: false })
            return;

        var (list, grid) = (Of(target), gridOf(GameManager.IsPlayer(target)));
        if (list.Exists(icon => icon.baseBuff == buff))
            return;

        if (buff.buffItemData is { NestedID: > 0 and var nested } && list.Find(icon => icon.baseBuff?.buffItemData?.NestedID == nested) is { } known)
        {
            Share(known, buff, nested);
            return;
        }

        if (NewIcon(grid) is not { } item)
            return;

        item.Initialization(buff);
        list.Add(item);
        item.sceneObject.active = !string.IsNullOrEmpty(buff.buffItemData?.IconName) && (GameManager.rounding || GameManager.isNewReplayPlaying
            || GameManager.IsPlayingMegaPunchSequence);
        grid.Reposition();
    }

    public void OnRemoveBuff(BuffObject? buff)
    {
        foreach (var list in new[] { playerBuffList, enemyBuffList })
        {
            if (buff == null || list.Find(icon => icon.baseBuff == buff) is not { } item)
                continue;

            // The icon stays for another buff that shares it.
            if (buff.buffItemData is { NestedID: > 0 and var nested }
                && buff.target.OrNull()?.GetActivatedBuffList().Find(other => other != buff && other.buffItemData?.NestedID == nested) is { } left)
                Share(item, left, nested);
            else
                Remove(item, list);
        }
    }

    static void Share(UIBuffItem item, BuffObject buff, int nested)
    {
        item.Initialization(buff);
        if (SkillTable.Instance.NestedBuffData.TryGetValue(nested, out var shared))
            item.SetBuffIcon(shared.IconName);
    }

    public void Remove(UIBuffItem item, List<UIBuffItem> list)
    {
        list.Remove(item);
        item.Reset();
        item.sceneObject.active = false;
        emptyBuffQueue.Enqueue(item);
        gridOf(list == playerBuffList).Reposition();
    }

    public void Clear(bool isPlayer)
    {
        var list = isPlayer ? playerBuffList : enemyBuffList;
        foreach (var item in list.ToArray())
            Remove(item, list);
    }

    UIBuffItem? NewIcon(UIGrid grid)
    {
        if (emptyBuffQueue.TryDequeue(out var spare))
        {
            spare.transform.SetParent(grid.transform, keepWorld: false);
            return spare;
        }
        return grid.transform.AttatchObject<UIBuffItem>(Constants.GetPrefabPath(eUISourceType.UIITEM, buffPrefabName));
    }
}
