namespace Game.Features.Boxers.Roster;

/// <summary>Three gloves, two guards and a chip, each at its place. Whoever points at one reads what it does, and a click tells all.</summary>
public sealed class UIGearsSummaryView : SceneComponent
{
    /// <summary>In the order of the places.</summary>
    public UIGearItemProfile[] _gears = [];
    public UIBioGearItem _chip = null!;

    public void Init(BaseCharacterData? boxer) => Init(boxer, boxer == null ? null : GearSetTable.Instance.GetGearSet(boxer.GetEquippedAllGearItemList(), boxer.ID));

    /// <param name="gearSet">The whole set that he wears: its pieces are marked.</param>
    public void Init(BaseCharacterData? boxer, GearSetItem? gearSet)
    {
        for (var i = 0; i < _gears.Length; i++)
            _gears[i].Set(boxer, (UIGearItemProfile.GearState)i, gearSet);

        var chip = boxer?.Owner?.BioGearInfoList.Find(info => info.equip_character_id == boxer.ID);
        _chip.sceneObject.active = chip != null;
        if (chip == null)
            return;

        _chip.SetBioInfo(chip);
        if (_chip.sceneObject.Get<UICommonToolTipHelper>() is { } more)
            (more.onOpen, more.onClose) = (() => UIGearTooltip.Show(_chip.transform.position, chip), UIGearTooltip.Hide);
    }
}
