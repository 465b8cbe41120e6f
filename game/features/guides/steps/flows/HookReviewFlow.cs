namespace Game.Features.Guides.Steps.Flows;

public sealed class HookReviewFlow : ReviewFlow
{
    public void OnCurrentHookCount(int count) => lessons.ProgressMission(count, times);

    protected override bool IsDeed(AttackAttribute punch) => punch.type == AttackType.Hook;
}
