namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>Some piece that the boxer wears.</summary>
public abstract class OvercomingDefeatGuideTrigger_EquippedGearItem : OvercomingDefeatGuideTrigger
{
    public override bool Check() => Boxer?.EquippedGearItemDict.Any(worn => !PassSlot(worn.Key) && CheckItem(worn.Value)) == true;

    protected abstract bool CheckItem(GearItem gearItem);

    /// <summary>Pieces that don't count.</summary>
    protected virtual bool PassSlot(GearSlotType slotItemType) => false;
}
