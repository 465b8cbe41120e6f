namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>His gloves can grow, or become some of the next grade, or better ones lie there, or, without a number, his gold buys some.</summary>
public sealed class OvercomingDefeatGuideTrigger_TargetGloveLevelUpGuide : OvercomingDefeatGuideTrigger_GearLevelUp
{
    public override bool Check() => Boxer is { } boxer && GearAdvice.Better(boxer, GearItemType.GLOVE) != null || base.Check() || Parameter == 0 && GearShelf.Best(GearItemType.GLOVE) != null;

    protected override bool CheckItem(GearItem gearItem) => base.CheckItem(gearItem) || UIGearGradeUpPanel.Upgradable(gearItem);

    protected override bool PassSlot(GearSlotType slotItemType) => !GearPlaces.IsForGlove(slotItemType);
}
