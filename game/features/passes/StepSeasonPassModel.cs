namespace Game.Features.Passes;

/// <summary>The player in one pass, with its steps in their order.</summary>
public sealed class StepSeasonPassModel
{
    public StepSeasonPassModel(StepSeasonPassDataGroup data)
    {
        (Data, PassExp) = (data, data.PassData.DefaultPoint);
        SubTabViewModelList = data.StepGroupList.ConvertAll(step => new StepSeasonPassSubTabViewModel(step, this));
        IS_ACTIVCATE = SubTabViewModelList.Exists(step => step.IS_ACTIVCATE);
    }

    public StepSeasonPassDataGroup Data { get; }

    public int Key => Data.PassData.UID;

    /// <summary>One of its steps was open when the player came.</summary>
    public bool IS_ACTIVCATE { get; }

    /// <summary>Counted from the beginning of the first step.</summary>
    public long PassExp { get; set; }

    public List<StepSeasonPassSubTabViewModel> SubTabViewModelList { get; }

    public void UpdateProgress(StepSeasaonDec info)
    {
        PassExp = info.pass_status?.pass_exp ?? PassExp;
        foreach (var rewards in info.reward_status)
            SubTabViewModelList.Find(step => step.Data.StepId == rewards.step_id)?.ViewModelList.ForEach(level => level.UpdateRewardStatus(rewards));
    }

    public bool IsLocked() => !SubTabViewModelList.Exists(step => step.IS_ACTIVCATE && !step.IsLocked());

    public bool IsExist_CanGetReward() => SubTabViewModelList.Exists(step => step.IS_ACTIVCATE && step.ViewModelList.Exists(level => level.CanGetReward()));

    /// <summary>There is still something to be had, now or later.</summary>
    public bool IsExist_GetAnyReward() => SubTabViewModelList.Exists(step => step.IS_ACTIVCATE && !step.ViewModelList.TrueForAll(level => level.IS_REWARED_FREE && level.IS_REWARED_PAID));
}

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

/// <summary>One level of a step, and whether its rewards were taken.</summary>
public sealed class StepSeasonPassProgressViewModel(StepSeasonPassData data, StepSeasonPassSubTabViewModel owner)
{
    public bool IS_REWARED_FREE { get; private set; }

    public bool IS_REWARED_PAID { get; private set; }

    public void UpdateRewardStatus(StepSeasonPassRewardStatus info)
    {
        var bit = 1L << data.PassLevel - 1;
        (IS_REWARED_FREE, IS_REWARED_PAID) = ((info.free_rwd_status & bit) != 0, (info.paid_rwd_status & bit) != 0);
    }

    public bool CanGetReward() => !owner.IsLocked() && owner.Owner.PassExp >= owner.Data.PreviousStepExp + owner.Data.PreviousLevelExpTotal(data.PassLevel)
        && (!IS_REWARED_FREE || !IS_REWARED_PAID && owner.IS_PURCHASE);
}
