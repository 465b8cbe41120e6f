namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>The clan thanks him for his gifts.</summary>
public sealed class OvercomingDefeatGuideTrigger_ClanDonationBoxOpen : OvercomingDefeatGuideTrigger
{
    public override bool Check() => ClanManager.instance.clanRewardInfo is { HasDonationReward: true };
}
