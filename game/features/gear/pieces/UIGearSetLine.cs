namespace Game.Features.Gear.Pieces;

/// <summary>A set of gloves: what it gives, and how many of its three the boxer wears.</summary>
public sealed class UIGearSetLine : SceneComponent
{
    static readonly TargetCategory[] _targets = [TargetCategory.Jab, TargetCategory.Hook, TargetCategory.Uppercut];

    GearSetData? _set;

    public UILabel _name = null!, _desc = null!;

    /// <summary>A tick for each punch.</summary>
    public SceneObject[] _worn = [];

    /// <summary>Hidden for none.</summary>
    public void Set(GearSetData? set, int charId)
    {
        _set = set;
        sceneObject.active = set != null;
        if (set == null)
            return;

        var worn = GameItemManager.GetEquipGears(charId);
        var complete = GearSetTable.Instance.GetGearSet(worn, charId) is { } whole && whole.SetId == set.ID ? whole : null;
        _name.SetTextWithId(set.NameId);
        var option = complete?.Options.FirstOrDefault() ?? (set.GetOptions((int)Rarity.Superior) ?? []).Select(GearOptionTable.Instance.GetRawOption).FirstOrDefault();
        _desc.text = option == null ? "" : $"{GearOptionTexts.GetOptionName(option)} {GearOptionTexts.GetOptionValueString(option, option.GetOptionValue(1))}";
        for (var i = 0; i < _worn.Length; i++)
            _worn[i].active = worn.Exists(gear => set.GetTargetCategory(gear.id) == _targets[i]);
    }

    public void OnClickSet() => UIGearSetDetailPopup.Show(_set);
}
