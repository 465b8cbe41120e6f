namespace Game.Features.Passes.Step;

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

    public int Key => Data.GroupUid;

    public int StepID => Data.StepId;

    public int PassUid => Owner.Key;

    /// <summary>What sells its paid rewards; 0 for nothing.</summary>
    public int ProductId { get; }

    /// <summary>Its levels, in their order.</summary>
    public List<StepSeasonPassProgressViewModel> ViewModelList { get; }

    public bool IS_PURCHASE { get; set; }

    /// <summary>Its day has come.</summary>
    public bool IS_ACTIVCATE => CommonUtil.IsExpired(Data.OpenDate);

    /// <summary>The points of the pass at which it begins.</summary>
    public long PrevStepTotalExp => Data.PreviousStepExp;

    /// <summary>The steps before it, or what it asks for, are not done yet.</summary>
    public bool IsLocked() => !AchievementManager.instance.IsFinished(Data.GroupData.Unlock_AchvID) || Owner.PassExp < PrevStepTotalExp;

    /// <summary>The level in which some points lie; none from the end of the step on.</summary>
    public StepSeasonPassProgressViewModel? GetCurProgressVMByExp(long exp) => ViewModelList.Find(level => exp < level.PreviousLevelExpTotal + level.RequiredPoint);

    public StepSeasonPassProgressViewModel? GetFirstNotRewardedProgressVM() => ViewModelList.Find(level => level.CanGetReward());

    /// <summary>Everything that it gives without a ticket is taken.</summary>
    public bool IsDone => ViewModelList.TrueForAll(level => level.IS_REWARED_FREE);

    public bool IsExist_CanGetReward() => GetFirstNotRewardedProgressVM() != null;
}
