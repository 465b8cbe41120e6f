namespace Game.Features.Gear.Catalogue;

/// <summary>The potentials of a design of gear, and which of them a grade has come far enough for.</summary>
public sealed class UIGearPotentialView : SceneComponent
{
    List<PotentialPowerOptionGroupData> _potentialPowerOptionGroupDatas = [];

    public UIGearPotentialToolTipListItem[] _potentialOptionItem = [];

    /// <returns>False for a design without any.</returns>
    public bool Init(GearItemData gearItemData)
    {
        var group = GearPotentialPowerGroupTable.Instance.GetGearPotentialPowerGroupDataByGearUniqueID(gearItemData.UniqueUpgradeID);
        _potentialPowerOptionGroupDatas = [.. (group?.PotentialPowerOptionGroupList ?? [])
            .SelectMany(option => PotentialPowerOptionGroupTable.Instance.GetPotentialPowerOptionGroupDataList(option) ?? []).Where(row => row.GearUniqueID == gearItemData.UniqueUpgradeID)];
        ShowPotentialOption(gearItemData.rarity);
        return _potentialPowerOptionGroupDatas.Count > 0;
    }

    void ShowPotentialOption(int gearRarity)
    {
        for (var i = 0; i < _potentialOptionItem.Length; i++)
        {
            var row = _potentialPowerOptionGroupDatas.ElementAtOrDefault(i);
            _potentialOptionItem[i].sceneObject.active = row != null;
            if (row != null)
                _potentialOptionItem[i].SetGearPotentialToolTipListItem(row, gearRarity >= row.PotentialPowerUnlockGrade);
        }
    }
}
