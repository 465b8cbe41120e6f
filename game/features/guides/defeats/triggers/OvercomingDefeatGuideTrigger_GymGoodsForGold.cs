namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>A machine of the gym, or a better one, costs no more than he pays easily.</summary>
public sealed class OvercomingDefeatGuideTrigger_GymGoodsForGold : OvercomingDefeatGuideTrigger
{
    public override bool Check() => ContentsUnlock.IsUnlock("HealthClub") && HealthClubManager.instance.NextMachine != null;
}
