namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>A place for guards is empty.</summary>
public sealed class OvercomingDefeatGuideTrigger_ProtectSlotEmpty : OvercomingDefeatGuideTrigger_SlotCheck
{
    protected override GearSlotType[] Places => [GearSlotType.ARMOR_SLOT1, GearSlotType.ARMOR_SLOT2];
}
