namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>His guards can grow.</summary>
public sealed class OvercomingDefeatGuideTrigger_TargetProtectLevelUpGuide : OvercomingDefeatGuideTrigger_GearLevelUp
{
    protected override bool PassSlot(GearSlotType slotItemType) => !GearPlaces.IsForArmor(slotItemType);
}
