namespace Game.Features.Gear.Sets;

/// <summary>What a set of gloves gives, and where the player is with each of its three, while one points at it. There is one at a time.</summary>
public sealed class UIGearSetTooltip : SceneComponent
{
    const string Template = "Prefabs/UI/UIItems/UIGearSetTooltip";

    static UIGearSetTooltip? _instance;

    public UILabel _labelSetName = null!, _setOption = null!;

    /// <summary>One for each punch.</summary>
    public UILabel[] _listGearItems = [];
    public TooltipBox _box = null!;

    /// <param name="option">What the set gives the boxer, or would.</param>
    public static void Show(SceneObject target, GearSetData set, string option, int charId)
    {
        Hide();
        _instance = UITooltipDepthPanel.Attach<UIGearSetTooltip>(Template);
        if (_instance == null)
            return;

        _instance.SetInfo(set, option, charId);
        _instance._box.Place(target.transform.position, above: 36);
    }

    public static void Hide() => _instance.OrNull()?.sceneObject.Destroy();

    /// <summary>The piece that the boxer wears, else the best that the player has.</summary>
    public static (GearItem? gear, bool isWorn) Best(GearSetData set, TargetCategory punch, List<GearItem> worn) =>
        worn.Find(gear => set.GetTargetCategory(gear.id) == punch) is { } own ? (own, true)
        : ((set.GetTargetItems(punch) ?? []).SelectMany(id => QuorinsInventory.FindAll(id) ?? []).OfType<GearItem>()
            .OrderByDescending(gear => gear.Rarity).ThenByDescending(gear => gear.level).ThenByDescending(gear => gear.Exp).FirstOrDefault(), false);

    protected override void Destroyed() => _instance = _instance == this ? null : _instance;

    void SetInfo(GearSetData set, string option, int charId)
    {
        _labelSetName.SetTextWithId(set.NameId);
        _setOption.text = option;
        var worn = GameItemManager.GetEquipGears(charId);
        for (var i = 0; i < _listGearItems.Length; i++)
        {
            var punch = (TargetCategory)(i + 1);
            var (gear, isWorn) = Best(set, punch, worn);
            _listGearItems[i].text = StringTable.Instance.Format("Tooltip_GearSet_Piece", StringTable.Instance.GetItem(set.GetTargetDesc(punch) ?? ""),
                StringTable.Instance.GetItem(isWorn ? "Popup_GearSet_Worn" : gear != null ? "Popup_GearSet_Owned" : "Popup_GearSet_Missing")) ?? "";
        }
    }
}
