namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>His guards can grow.</summary>
public sealed class OvercomingDefeatGuideTrigger_TargetProtectLevelUpGuide : OvercomingDefeatGuideTrigger_GearLevelUp
{
    protected override bool PassSlot(GearSlotType slotItemType) => slotItemType is not (GearSlotType.ARMOR_SLOT1 or GearSlotType.ARMOR_SLOT2);
}
