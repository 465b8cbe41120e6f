namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>His gloves can grow.</summary>
public sealed class OvercomingDefeatGuideTrigger_TargetGloveLevelUpGuide : OvercomingDefeatGuideTrigger_GearLevelUp
{
    protected override bool PassSlot(GearSlotType slotItemType) => slotItemType is not (GearSlotType.GLOVE_SLOT1 or GearSlotType.GLOVE_SLOT2 or GearSlotType.GLOVE_SLOT3);
}
