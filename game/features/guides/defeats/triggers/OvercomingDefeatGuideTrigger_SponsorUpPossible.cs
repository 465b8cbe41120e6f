namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>The sponsor whose badge he wears would pay more.</summary>
public sealed class OvercomingDefeatGuideTrigger_SponsorUpPossible : OvercomingDefeatGuideTrigger
{
    // The badge tells only the level, the player's own record also what he has earned since.
    public override bool Check() => Boxer?.EquippedSponsorOption is { IsMaxLevel: false, VipId: var sponsor } && SponsorManager.IsCurrentSponsorToLevelUp(sponsor);
}
