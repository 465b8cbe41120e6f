namespace Game.Features.Passes.Step;

/// <summary>The player in one pass, with its steps in their order.</summary>
public sealed class StepSeasonPassModel
{
    public StepSeasonPassModel(StepSeasonPassDataGroup data)
    {
        (Data, PassExp) = (data, data.DefaultExp);
        SubTabViewModelList = [.. data.StepGroupList.Values.Select(step => new StepSeasonPassSubTabViewModel(step, this))];
        IS_ACTIVCATE = SubTabViewModelList.Exists(step => step.IS_ACTIVCATE);
    }

    public StepSeasonPassDataGroup Data { get; }

    public int Key => Data.PassUID;

    /// <summary>One of its steps was open when the player came.</summary>
    public bool IS_ACTIVCATE { get; }

    /// <summary>Counted from the beginning of the first step.</summary>
    public long PassExp { get; private set; }

    public List<StepSeasonPassSubTabViewModel> SubTabViewModelList { get; }

    public void UpdateProgress(StepSeasaonDec info)
    {
        UpdateStatus(info.pass_status);
        info.reward_status.ForEach(UpdateRewardStatus);
    }

    public void UpdateStatus(StepSeasonPassStatus? info) => PassExp = info?.pass_id == Key ? info.pass_exp : PassExp;

    public void UpdateRewardStatus(StepSeasonPassRewardStatus info) => SubTabViewModelList.Find(step => step.StepID == info.step_id)?.ViewModelList.ForEach(level => level.UpdateRewardStatus(info));

    public bool IsLocked() => !SubTabViewModelList.Exists(step => step.IS_ACTIVCATE && !step.IsLocked());

    public bool IsExist_CanGetReward() => SubTabViewModelList.Exists(step => step.IS_ACTIVCATE && step.IsExist_CanGetReward());

    /// <summary>There is still something to be had, now or later.</summary>
    public bool IsExist_GetAnyReward() =>
        SubTabViewModelList.Exists(step => step.IS_ACTIVCATE && !step.ViewModelList.TrueForAll(level => level.IS_REWARED_FREE && level.IS_REWARED_PAID));
}
