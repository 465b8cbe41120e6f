namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>His gloves can grow.</summary>
public sealed class OvercomingDefeatGuideTrigger_TargetGloveLevelUpGuide : OvercomingDefeatGuideTrigger_GearLevelUp
{
    protected override bool PassSlot(GearSlotType slotItemType) => !GearPlaces.IsForGlove(slotItemType);
}
