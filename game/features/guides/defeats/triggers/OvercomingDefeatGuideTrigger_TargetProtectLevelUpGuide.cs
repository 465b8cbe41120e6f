namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>His guards can grow, or better ones lie there.</summary>
public sealed class OvercomingDefeatGuideTrigger_TargetProtectLevelUpGuide : OvercomingDefeatGuideTrigger_GearLevelUp
{
    public override bool Check() => Boxer is { } boxer && GearAdvice.Better(boxer, GearItemType.ARMOR) != null || base.Check();

    protected override bool PassSlot(GearSlotType slotItemType) => !GearPlaces.IsForArmor(slotItemType);
}
