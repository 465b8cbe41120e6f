namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>What else is in a piece that he wears.</summary>
public abstract class OvercomingDefeatGuideTrigger_GearItemPotential : OvercomingDefeatGuideTrigger_EquippedGearItem
{
    /// <summary>How much of it works already.</summary>
    protected static int CountOpen(GearItem gearItem) => GearPotentialPowerManager.instance.CountOpen(gearItem.UniqueUpgradeID);

    protected static GearPotentialPowerGroupData? GroupOf(GearItem gearItem) =>
        GearPotentialPowerGroupTable.Instance.GearPotentialPowerGroupDataDictionary.Values.FirstOrDefault(group => group.GearUniqueIDList.Contains(gearItem.UniqueUpgradeID));
}
