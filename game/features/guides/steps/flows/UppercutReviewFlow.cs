namespace Game.Features.Guides.Steps.Flows;

public sealed class UppercutReviewFlow : ReviewFlow
{
    public void OnCurrentUpperCount(int count) => lessons.ProgressMission(count, times);

    protected override bool IsDeed(AttackAttribute punch) => punch.type == AttackType.Uppercut;
}
