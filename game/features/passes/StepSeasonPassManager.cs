namespace Game.Features.Passes;

/// <summary>Passes whose steps open one after another: how far the player is in each, and which steps he bought.</summary>
public sealed class StepSeasonPassManager : NormalSingleton<StepSeasonPassManager>, IAnswerReader
{
    public static readonly IntentKey<List<StepSeasaonDec>> STEP_SEASON_LIST = new();
    public static readonly IntentKey<List<StepSeasonPassPurchase>> STEP_SEASONPASS_PURCHASES = new();

    public List<StepSeasonPassModel> ModelList { get; private set; } = [];

    public void Init(Intent it)
    {
        ModelList =
            [.. StepSeasonPassTable.Instance.GetStepSeasonPassList().OrderBy(pass => pass.PassData.OrderNumber).ThenBy(pass => pass.PassData.UID).Select(pass => new StepSeasonPassModel(pass))];
        UpdatePurchaseInfo(it.Get(STEP_SEASONPASS_PURCHASES));
        foreach (var pass in it.Get(STEP_SEASON_LIST) ?? [])
            Find(pass.pass_status?.pass_id ?? 0)?.UpdateProgress(pass);
    }

    public static void ReadAnswer(JsonData answer)
    {
        Instance.UpdatePurchaseInfo(answer.ToObject<List<StepSeasonPassPurchase>>("STEP_SEASONPASS_PURCHASES"));
        Instance.UpdateExp(answer);
    }

    /// <summary>Whatever gives experience tells it with its answer.</summary>
    public void UpdateExp(JsonData ack)
    {
        Update(ack.ToObject<StepSeasonPassStatus>("CHANGE_STEP_SEASONPASS"));
        ack.ToObject<List<StepSeasonPassStatus>>("CHANGE_STEP_SEASONPASS_LIST")?.ForEach(Update);

        void Update(StepSeasonPassStatus? status) => Find(status?.pass_id ?? 0)?.PassExp = status!.pass_exp;
    }

    public void UpdatePurchaseInfo(List<StepSeasonPassPurchase>? infos)
    {
        foreach (var step in ModelList.SelectMany(pass => pass.SubTabViewModelList).Where(step => infos?.Exists(one => one.pass_groupuid == step.Key) == true))
            step.IS_PURCHASE = true;
    }

    /// <summary>The winner's box gives experience only to steps that the player has opened: the request tells which.</summary>
    public void AddUnLockAchieveIDList(JsonData jd) => jd.AddObject("UNLOCK_ACHV_ID_LIST",
        ModelList.SelectMany(pass => pass.SubTabViewModelList).Select(step => step.Data.GroupData.Unlock_AchvID).Distinct().Where(AchievementManager.instance.IsFinished).ToList());

    public bool IsAlarmSequenceStatusDataActivated() => ModelList.Exists(pass => pass.IS_ACTIVCATE && !pass.IsLocked() && pass.IsExist_GetAnyReward());

    /// <summary>A reward can be taken now.</summary>
    public bool SetAlarmSequenceNotice() => ModelList.Exists(pass => pass.IS_ACTIVCATE && pass.IsExist_CanGetReward());

    public bool CanStepSeasonPassShopProductPurchase(int passUID) =>
        Find(passUID) is { IS_ACTIVCATE: true } pass && pass.SubTabViewModelList.Exists(step => step is { IS_ACTIVCATE: true, IS_PURCHASE: false, ProductId: > 0 } && !step.IsLocked());

    StepSeasonPassModel? Find(int pass) => ModelList.Find(model => model.Key == pass);
}
