namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>A place for skills could be opened.</summary>
public sealed class OvercomingDefeatGuideTrigger_SkillSlotOpenGuide : OvercomingDefeatGuideTrigger
{
    public override bool Check() => ContentsUnlock.IsUnlock("Skill") && Boxer is { } boxer
        && SkillTable.Instance.Slots.Exists(slot => slot is { IsShow: true, InitialUnlock: false } && boxer.GetEquippedSkillSlot(slot.SlotIdx) == null);
}
