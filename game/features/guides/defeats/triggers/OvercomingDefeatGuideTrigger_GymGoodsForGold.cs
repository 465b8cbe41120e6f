namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>A machine of the gym, or a better one, costs no more than he pays easily, or he has so many times its price.</summary>
public sealed class OvercomingDefeatGuideTrigger_GymGoodsForGold : OvercomingDefeatGuideTrigger
{
    public override bool Check() => ContentsUnlock.IsUnlock("HealthClub") && (Parameter > 0 ? HealthClubManager.instance.FindMachine(Parameter) : HealthClubManager.instance.NextMachine) != null;
}
