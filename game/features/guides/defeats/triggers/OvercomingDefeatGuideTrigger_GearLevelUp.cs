namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>A piece that he wears can grow, and there is gear that it could use up.</summary>
public abstract class OvercomingDefeatGuideTrigger_GearLevelUp : OvercomingDefeatGuideTrigger_EquippedGearItem
{
    protected override bool CheckItem(GearItem gearItem) =>
        !gearItem.IsMaxLevel && gearItem.GearItemData?.IsDisableUpgrade(DisableUpgrade.DisableLevelup) == false && GearAdvice.HasGearToUse(gearItem);
}
