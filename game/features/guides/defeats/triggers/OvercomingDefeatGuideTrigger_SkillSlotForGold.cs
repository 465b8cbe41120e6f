namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>The next place for a skill costs gold, he can pay it easily, and he has something for it.</summary>
public sealed class OvercomingDefeatGuideTrigger_SkillSlotForGold : OvercomingDefeatGuideTrigger
{
    public override bool Check() => Boxer?.GetPurchasableSlot() is { PriceType: RewardTypes.REWARD_GOLD } slot && AccountDataManager.WealthData?.PaysEasily(slot.Price) == true
        && SkillAdvice.ForNewPlace(Boxer) != null;
}
