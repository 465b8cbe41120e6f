namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>His gloves can grow, or become some of the next grade, or better ones lie there, or, without a number, his gold buys some for them to grow with.</summary>
public sealed class OvercomingDefeatGuideTrigger_TargetGloveLevelUpGuide : OvercomingDefeatGuideTrigger_GearLevelUp
{
    public override bool Check() => Boxer is { } boxer && GearAdvice.Better(boxer, GearItemType.GLOVE) != null || base.Check();

    protected override bool CheckItem(GearItem gearItem) => base.CheckItem(gearItem) || UIGearGradeUpPanel.Upgradable(gearItem)
        || Parameter == 0 && !gearItem.IsMaxLevel && GearShelf.Best(GearItemType.GLOVE, gearItem.Rarity) != null;

    protected override bool PassSlot(GearSlotType slotItemType) => !GearPlaces.IsForGlove(slotItemType);
}
