namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>A piece that he wears can reach its next level with the gear that he has left.</summary>
public abstract class OvercomingDefeatGuideTrigger_GearLevelUp : OvercomingDefeatGuideTrigger_EquippedGearItem
{
    protected override bool CheckItem(GearItem gearItem) =>
        !gearItem.IsMaxLevel && gearItem.GearItemData?.IsDisableUpgrade(DisableUpgrade.DisableLevelup) == false && Boxer is { } boxer && GearAdvice.CanReachNextLevel(boxer, gearItem);
}
