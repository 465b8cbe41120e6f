namespace Game.Match.Hud;

public partial class UIRoundPanel
{
    readonly Queue<UIBuffItem> emptyBuffQueue = [];

    public string buffPrefabName = "BuffItem";

    /// <summary>The icons that show, in the order in which they came.</summary>
    [Runtime] public List<UIBuffItem> playerBuffList { get; } = [];

    [Runtime] public List<UIBuffItem> enemyBuffList { get; } = [];

    public void OnAddBuff(BuffObject buff)
    {
        if (buff.target.OrNull() is not { } target || buff.buffItemData is { hasIcon: false })
            return;

        var (list, grid) = (IconsOf(target), GetUiSet(target)._BuffGrid);
        if (list.Exists(icon => icon.baseBuff == buff))
            return;

        if (buff.buffItemData is { NestedID: > 0 and var nested } && SkillTable.Instance.NestedBuffData.TryGetValue(nested, out var shared)
            && list.Find(icon => icon.baseBuff?.buffItemData?.NestedID == nested) is { } known)
        {
            known.Initialization(buff);
            known.SetBuffIcon(shared.IconName);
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
            if (buff != null && list.Find(icon => icon.baseBuff == buff) is { } item)
                Remove(item, list);
    }

    /// <summary>Whether debuffs lie on the boxer that a clinch or a skill can shake off.</summary>
    public bool HasTargetDebuff(Character target) => IconsOf(target).Exists(IsGearDebuff);

    public bool RemoveDebuffByGear(Character target)
    {
        var list = IconsOf(target);
        var debuffs = list.FindAll(IsGearDebuff);
        foreach (var item in debuffs)
        {
            item.baseBuff!.Duration = -1;
            Remove(item, list);
        }
        return debuffs.Count > 0;
    }

    public void ClearBuff(bool isPlayer)
    {
        var list = isPlayer ? playerBuffList : enemyBuffList;
        foreach (var item in list.ToArray())
            Remove(item, list);
    }

    public void ClearBuffItem()
    {
        ClearBuff(true);
        ClearBuff(false);
    }

    /// <summary>Buffs that came between two rounds show now.</summary>
    public void OnActiveBuff(bool active)
    {
        foreach (var item in playerBuffList.Concat(enemyBuffList))
            item.sceneObject.active = active && !string.IsNullOrEmpty(item.baseBuff?.buffItemData?.IconName);
    }

    void TurnOffEffects()
    {
        foreach (var item in playerBuffList.Concat(enemyBuffList))
            item.TurnOffEffects();
    }

    static bool IsGearDebuff(UIBuffItem item) => item.baseBuff?.buffItemData is { BuffType: BuffType.Debuff, Target_Weapons_Buff: true };

    List<UIBuffItem> IconsOf(Character boxer) => GameManager.IsPlayer(boxer) ? playerBuffList : enemyBuffList;

    UIBuffItem? NewIcon(UIGrid grid)
    {
        if (emptyBuffQueue.TryDequeue(out var spare))
        {
            spare.transform.SetParent(grid.transform, keepWorld: false);
            return spare;
        }
        return grid.transform.AttatchObject<UIBuffItem>(Constants.GetPrefabPath(eUISourceType.UIITEM, buffPrefabName));
    }

    void Remove(UIBuffItem item, List<UIBuffItem> list)
    {
        list.Remove(item);
        item.Reset();
        item.sceneObject.active = false;
        emptyBuffQueue.Enqueue(item);
        (list == playerBuffList ? _PlayerUI : _EnemyUI)._BuffGrid.Reposition();
    }
}
