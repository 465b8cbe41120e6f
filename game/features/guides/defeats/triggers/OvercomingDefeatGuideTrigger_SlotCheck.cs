namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>Some place for gear that is open to the boxer.</summary>
public abstract class OvercomingDefeatGuideTrigger_SlotCheck : OvercomingDefeatGuideTrigger
{
    public override bool Check() => Boxer is { } boxer && Places.Any(slot => CheckSlot(boxer, slot));

    protected abstract GearSlotType[] Places { get; }

    /// <summary>Nothing is worn there, and something for it lies in the bag.</summary>
    static bool CheckSlot(AccountCharacterData characterData, GearSlotType slot) =>
        characterData.GetEquippedGearItem(slot) == null && GearAdvice.Best(characterData).ContainsKey(slot);
}
