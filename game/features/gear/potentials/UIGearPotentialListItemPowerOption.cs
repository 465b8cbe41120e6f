namespace Game.Features.Gear.Potentials;

/// <summary>The potentials of a set. A click chooses one.</summary>
public sealed class UIGearPotentialListItemPowerOption : SceneComponent
{
    GearPotentialPowerGroupData _gearPotentialPowerGroupData = null!;

    public UIPotentialItem[] _potentialItems = [];

    public void Set(GearPotentialPowerGroupData gearPotentialPowerGroupData, PotentialChoice choice, Action<PotentialChoice> onClick)
    {
        _gearPotentialPowerGroupData = gearPotentialPowerGroupData;
        for (var i = 0; i < _potentialItems.Length; i++)
        {
            var option = gearPotentialPowerGroupData.PotentialPowerOptionGroupList.ElementAtOrDefault(i);
            var row = PotentialPowerOptionGroupTable.Instance.GetPotentialPowerOptionGroupDataList(option)?.FirstOrDefault();
            _potentialItems[i].sceneObject.active = row != null;
            if (row != null)
                Fill(_potentialItems[i], row, choice, onClick);
        }
    }

    void Fill(UIPotentialItem item, PotentialPowerOptionGroupData row, PotentialChoice choice, Action<PotentialChoice> onClick)
    {
        var own = new PotentialChoice(_gearPotentialPowerGroupData, row.PotentialPowerOptionGroupID);
        item.SetPotentialItem(row.OptionIcon, row.PotentialPowerUnlockGrade, () => onClick(own));
        item.SetOptionGroupInfo(row, isChosen: choice == own);
        item.SetTooltip(UIPotentialPowerOptionView.EffectOf(row), row.PotentialPowerUnlockGrade,
            GearPotentialPowerManager.GetPotentialPowerUnlockLevel(_gearPotentialPowerGroupData.GearPotentialPowerGroupID, own.option));
    }
}
