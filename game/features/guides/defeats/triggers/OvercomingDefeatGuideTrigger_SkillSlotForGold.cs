namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>The next place for a skill costs gold, and he can pay it easily.</summary>
public sealed class OvercomingDefeatGuideTrigger_SkillSlotForGold : OvercomingDefeatGuideTrigger
{
    /// <summary>As much again stays for what training and growing cost.</summary>
    const int Reserve = 2;

    public override bool Check() => Boxer?.GetPurchasableSlot() is { PriceType: RewardTypes.REWARD_GOLD } slot && Reserve * slot.Price <= AccountDataManager.WealthData?.money;
}
