namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>Good gloves of his could become quick.</summary>
public sealed class OvercomingDefeatGuideTrigger_TargetGloveRemodelingGuide : OvercomingDefeatGuideTrigger_EquippedGearItem
{
    const int Rare = 4;

    protected override bool CheckItem(GearItem gearItem) => gearItem.Rarity >= Rare && !gearItem.Options.OfType<GearOption>().Any(option => option is
        { GroupType: GearOptionGroupType.SUB, Type: GearOptionType.STAT_LEVEL, paramInt: (int)StatType.SPEED_HOOK or (int)StatType.SPEED_UPPERCUT });

    protected override bool PassSlot(GearSlotType slotItemType) => !GearPlaces.IsForGlove(slotItemType);
}
