namespace Game.Features.Passes;

/// <summary>One step of a pass.</summary>
public sealed class StepSeasonPassSubTabViewModel
{
    public StepSeasonPassSubTabViewModel(StepSeasonGroup data, StepSeasonPassModel owner)
    {
        (Data, Owner) = (data, owner);
        ProductId = StepSeasonPassProductTable.Instance.GetSeasonPassProductDataByTargetSeasonPassID(Key)?.productID ?? 0;
        ViewModelList = data.Rewards.ConvertAll(level => new StepSeasonPassProgressViewModel(level, this));
    }

    public StepSeasonGroup Data { get; }

    public StepSeasonPassModel Owner { get; }

    public int Key => Data.GroupData.GroupUid;

    /// <summary>What sells its paid rewards; 0 for nothing.</summary>
    public int ProductId { get; }

    public List<StepSeasonPassProgressViewModel> ViewModelList { get; }

    public bool IS_PURCHASE { get; set; }

    /// <summary>Its day has come.</summary>
    public bool IS_ACTIVCATE => CommonUtil.IsExpired(Data.GroupData.OpenDate);

    /// <summary>The steps before it, or what it asks for, are not done yet.</summary>
    public bool IsLocked() => !AchievementManager.instance.IsFinished(Data.GroupData.Unlock_AchvID) || Owner.PassExp < Data.PreviousStepExp;
}
