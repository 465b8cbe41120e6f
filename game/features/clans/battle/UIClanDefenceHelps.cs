namespace Game.Features.Clans.Battle;

/// <summary>What a defender gets in the breaks after rounds 1 and 2. Each press puts in the next thing that his clan has left.</summary>
public sealed class UIClanDefenceHelps : SceneComponent
{
    static readonly Dictionary<eIAPGoodsType, string> _icons = new()
    {
        [eIAPGoodsType.CLAN_DEFENCE_CHOCO_BAR] = "Icon_Item_Chocolate", [eIAPGoodsType.CLAN_DEFENCE_RAGE] = "Icon_Item_Rage", [eIAPGoodsType.CLAN_DEFENCE_RECOVERY_DRINK] = "Icon_Item_Drink",
    };

    ClanWarStageInfo? _stage;

    public UIClanDefencePlace[] places = [];

    static ClanManager Clans => ClanManager.instance;

    public void Set(ClanWarStageInfo stage)
    {
        _stage = stage;
        foreach (var (place, cell) in places.Index())
            cell.Set(_icons.GetValueOrDefault(stage.GetDefenceItem(place + 1)), () => OnClickHelp(place));
    }

    void OnClickHelp(int place)
    {
        if (_stage is not { } stage)
            return;
        var now = stage.GetDefenceItem(place + 1);
        var others = ClanInventory.Helps.SkipWhile(item => now != eIAPGoodsType.NONE && item != now).Where(item => item != now);
        var next = others.FirstOrDefault(item => Clans.myClanInventory?[item] > 0, eIAPGoodsType.NONE);
        if (next == now)
            "Clan_Defence_NoHelp".ShowToast();
        else
            Clans.UpdateDefenceItemSlot(stage.MemberIdx, place + 1, next, () =>
            {
                if (!isGone)
                    Set(Clans.GetTargetWarStageInfo(stage.MemberIdx) ?? stage);
            });
    }
}
