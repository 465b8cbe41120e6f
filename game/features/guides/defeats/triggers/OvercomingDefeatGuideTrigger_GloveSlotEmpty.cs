namespace Game.Features.Guides.Defeats.Triggers;

public sealed class OvercomingDefeatGuideTrigger_GloveSlotEmpty : OvercomingDefeatGuideTrigger_SlotCheck
{
    protected override GearSlotType[] Places => [GearSlotType.GLOVE_SLOT1, GearSlotType.GLOVE_SLOT2, GearSlotType.GLOVE_SLOT3];
}
