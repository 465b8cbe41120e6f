namespace Game.Features.Guides.Steps.Flows;

/// <summary>Straight punches of one hand.</summary>
public sealed class JabReviewFlow : ReviewFlow
{
    public SideType side = SideType.Left;

    public void OnCurrentJabCount(int jabCount) => lessons.ProgressMission(jabCount, times);

    protected override bool IsDeed(AttackAttribute punch) => punch.type == AttackType.Jab && punch.side == side;
}
