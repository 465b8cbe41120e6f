namespace Game.Features.Passes;

/// <summary>One level of a step, and whether its rewards were taken.</summary>
public sealed class StepSeasonPassProgressViewModel(StepSeasonPassData data, StepSeasonPassSubTabViewModel owner)
{
    public StepSeasonPassData Data => data;

    /// <summary>As the player reads it.</summary>
    public int DisplayLevel => owner.Data.GroupData.DisplayStartLevel + data.PassLevel - 1;

    public bool IS_REWARED_FREE { get; private set; }

    public bool IS_REWARED_PAID { get; private set; }

    public bool IsReached => !owner.IsLocked() && owner.Owner.PassExp >= owner.Data.PreviousStepExp + owner.Data.PreviousLevelExpTotal(data.PassLevel);

    public void UpdateRewardStatus(StepSeasonPassRewardStatus info)
    {
        var bit = 1L << data.PassLevel - 1;
        (IS_REWARED_FREE, IS_REWARED_PAID) = ((info.free_rwd_status & bit) != 0, (info.paid_rwd_status & bit) != 0);
    }

    public bool CanGetReward() => IsReached && (!IS_REWARED_FREE || !IS_REWARED_PAID && owner.IS_PURCHASE);
}
