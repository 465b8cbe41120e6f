namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>The clan has a box for him today.</summary>
public sealed class OvercomingDefeatGuideTrigger_ClanDailyBoxOpen : OvercomingDefeatGuideTrigger
{
    public override bool Check() => ClanManager.instance.clanRewardInfo is { HasDailyReward: true };
}
