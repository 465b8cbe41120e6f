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
