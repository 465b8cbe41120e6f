namespace Game.Features.Guides.Steps.Flows;

/// <summary>Punches that end on the guard.</summary>
public sealed class GuardReviewFlow : ReviewFlow
{
    public void OnCurrentGuardCount(int count) => lessons.ProgressMission(count, times);

    protected override void OnHit(AttackResult result)
    {
        if (!GameManager.IsPlayer(result.hitter))
            Check(result.isBlock);
    }
}
