namespace Game.Features.Gear.Pieces;

/// <summary>A set of gloves: what it gives, and how many of its three the boxer wears. It tells more while one points at it, and all in a popup.</summary>
public sealed class UIGearSetLine : SceneComponent
{
    static readonly TargetCategory[] _targets = [TargetCategory.Jab, TargetCategory.Hook, TargetCategory.Uppercut];

    GearSetData? _set;
    GearItem? _selected;
    int _charId;

    public UILabel _name = null!, _desc = null!;

    /// <summary>A tick for each punch.</summary>
    public SceneObject[] _worn = [];
    public UICommonToolTipHelper _more = null!;

    /// <summary>Hidden for none.</summary>
    /// <param name="showMaxLevel">What it gives once its gloves are fully grown.</param>
    /// <param name="selected">The piece on whose sheet it stands.</param>
    public void Set(GearSetData? set, int charId, bool showMaxLevel = false, GearItem? selected = null)
    {
        (_set, _charId, _selected) = (set, charId, selected);
        sceneObject.active = set != null;
        if (set == null)
            return;

        var worn = GameItemManager.GetEquipGears(charId);
        var setItem = GearSetTable.Instance.GetGearSet(worn, charId) is { } whole && whole.SetId == set.ID ? whole : null;
        _name.SetTextWithId(set.NameId);
        var representOption = setItem?.Options.FirstOrDefault() ?? (set.GetOptions((int)Rarity.Legendary) ?? []).Select(GearOptionTable.Instance.GetRawOption).FirstOrDefault();
        var level = setItem == null ? 1 : showMaxLevel ? setItem.MaxLevel : setItem.Level;
        _desc.text = GearOptionTexts.OfSet(set, representOption, level);
        for (var i = 0; i < _worn.Length; i++)
            _worn[i].active = worn.Exists(gear => set.GetTargetCategory(gear.id) == _targets[i]);
        (_more.onOpen, _more.onClose) = (OnPressSetTooltip, OnReleaseSetTooltip);
    }

    public void OnClickSet() => UIGearSetDetailPopup.Show(_set);

    static void OnReleaseSetTooltip() => UIGearSetTooltip.Hide();

    void OnPressSetTooltip()
    {
        if (_set != null)
            UIGearSetTooltip.Show(sceneObject, _set, _desc.text ?? "", _charId, _selected);
    }
}
