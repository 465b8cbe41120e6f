namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>The gym has room for one more machine.</summary>
public sealed class OvercomingDefeatGuideTrigger_GymScheduleSlotOpenGuide : OvercomingDefeatGuideTrigger
{
    public override bool Check() => ContentsUnlock.IsUnlock("HealthClub") && HealthClubManager.instance.DicOpenSlot.Values.Any(slot => !slot.IsUnlock);
}
