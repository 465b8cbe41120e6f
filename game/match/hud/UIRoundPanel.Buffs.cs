namespace Game.Match.Hud;

public partial class UIRoundPanel
{
    BuffIcons _buffs = null!;

    [Runtime] public List<UIBuffItem> playerBuffList => _buffs.playerBuffList;

    [Runtime] public List<UIBuffItem> enemyBuffList => _buffs.enemyBuffList;

    protected override void Created()
    {
        base.Created();
        _buffs = new(isPlayer => GetUISet(isPlayer)._buffItemGrid);
    }

    public void OnAddBuff(BuffObject buff) => _buffs.OnAddBuff(buff);

    public void OnRemoveBuff(BuffObject? buff) => _buffs.OnRemoveBuff(buff);

    public bool RemoveDebuffByGear(Character target)
    {
        var list = _buffs.Of(target);
        var debuffs = list.FindAll(IsGearDebuff);
        foreach (var item in debuffs)
        {
            item.baseBuff!.Duration = -1;
            _buffs.Remove(item, list);
        }
        return debuffs.Count > 0;
    }

    public void ClearBuff(bool isPlayer) => _buffs.Clear(isPlayer);

    public void ClearBuffItem()
    {
        ClearBuff(true);
        ClearBuff(false);
    }

    /// <summary>Buffs that came between two rounds show now.</summary>
    public void OnActiveBuff(bool active)
    {
        foreach (var item in _buffs.All)
            item.sceneObject.active = active && !string.IsNullOrEmpty(item.baseBuff?.buffItemData?.IconName);
    }

    void TurnOffEffects()
    {
        foreach (var item in _buffs.All)
            item.TurnOffEffects();
    }

    static bool IsGearDebuff(UIBuffItem item) => item.baseBuff?.buffItemData is { BuffType: BuffType.Debuff, Target_Weapons_Buff: true };
}
