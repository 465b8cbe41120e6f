namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>The sponsor whose badge he wears would pay more.</summary>
public sealed class OvercomingDefeatGuideTrigger_SponsorUpPossible : OvercomingDefeatGuideTrigger
{
    public override bool Check() => Boxer?.EquippedSponsorOption is { IsMaxLevel: false, ExpFactor: >= 1 };
}
