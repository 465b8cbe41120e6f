namespace Game.Features.Passes.Step;

/// <summary>Passes whose steps open one after another: how far the player is in each, and which steps he bought.</summary>
public sealed class StepSeasonPassManager : NormalSingleton<StepSeasonPassManager>, IAnswerReader
{
    public static readonly IntentKey<List<StepSeasaonDec>> INTENT_STEP_SEASON_LIST = new("STEP_SEASON_LIST");
    public static readonly IntentKey<List<StepSeasonPassPurchase>> INTENT_STEP_SEASON_PURCHASES = new("STEP_SEASONPASS_PURCHASES");

    readonly Dictionary<int, StepSeasonPassModel> _modelDic = [];
    readonly Dictionary<int, StepSeasonPassSubTabViewModel> _subTabVMDic = [];

    /// <summary>What the steps ask for before they open.</summary>
    List<int> _unLockCheckAchieveIDs = [];

    /// <summary>In the order in which they are shown.</summary>
    public List<StepSeasonPassModel> ModelList { get; private set; } = [];

    /// <summary>The steps of all passes, by their numbers.</summary>
    public IReadOnlyDictionary<int, StepSeasonPassSubTabViewModel> SubTabVMDic => _subTabVMDic;

    public void Init(Intent it)
    {
        ModelList = [.. StepSeasonPassTable.Instance.GetStepSeasonPassList().Select(pass => new StepSeasonPassModel(pass)).OrderBy(model => model.Data.Order).ThenBy(model => model.Key)];
        _modelDic.Clear();
        _subTabVMDic.Clear();
        foreach (var model in ModelList)
        {
            _modelDic[model.Key] = model;
            foreach (var step in model.SubTabViewModelList)
                _subTabVMDic[step.Key] = step;
        }

        _unLockCheckAchieveIDs = [.. StepSeasonPassTable.Instance.GetStepSeasonPassGroupDataList().Select(step => step.Unlock_AchvID).Distinct()];
        UpdatePurchaseInfo(it.Get(INTENT_STEP_SEASON_PURCHASES));
        UpdateProgress(it.Get(INTENT_STEP_SEASON_LIST));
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

        void Update(StepSeasonPassStatus? status) => _modelDic.GetValueOrDefault(status?.pass_id ?? 0)?.UpdateStatus(status);
    }

    public void UpdatePurchaseInfo(List<StepSeasonPassPurchase>? infos) => infos?.ForEach(one => _subTabVMDic.GetValueOrDefault(one.pass_groupuid)?.IS_PURCHASE = true);

    public void UpdateProgress(List<StepSeasaonDec>? infos) => infos?.ForEach(one => _modelDic.GetValueOrDefault(one.pass_status?.pass_id ?? 0)?.UpdateProgress(one));

    /// <summary>The winner's box gives experience only to steps that the player has opened: the request tells which.</summary>
    public void AddUnLockAchieveIDList(JsonData jd) => jd.AddObject("UNLOCK_ACHV_ID_LIST", _unLockCheckAchieveIDs.FindAll(AchievementManager.instance.IsFinished));

    /// <summary>The step that shows when nobody asks for another one: where something waits, or else what the player works on; -1 while none is open.</summary>
    public int GetFirstGroupUid()
    {
        var open = _subTabVMDic.Values.Where(step => step.IS_ACTIVCATE).ToList();
        return (open.Find(step => step.IsExist_CanGetReward()) ?? open.Find(step => !step.IsDone && !step.IsLocked()) ?? open.FirstOrDefault())?.Key ?? -1;
    }

    public bool IsAlarmSequenceStatusDataActivated() => ModelList.Exists(pass => pass.IS_ACTIVCATE && !pass.IsLocked() && pass.IsExist_GetAnyReward());

    /// <summary>A reward can be taken now.</summary>
    public bool SetAlarmSequenceNotice() => ModelList.Exists(pass => pass.IS_ACTIVCATE && pass.IsExist_CanGetReward());

    /// <summary>Gifts that can be taken now.</summary>
    public int WaitingCount => _subTabVMDic.Values.Where(step => step.IS_ACTIVCATE).SelectMany(step => step.ViewModelList)
        .Sum(level => BitOperations.PopCount((uint)level.Waiting));

    // ---- the shop ----

    public bool CanStepSeasonPassShopProductPurchase(int passUID) => FindProductID(passUID) > 0;

    /// <summary>What sells the last step of a pass that the player could buy; -1 for none.</summary>
    public int FindProductID(int stepPassUID) => OnOffer(stepPassUID)?.ProductId ?? -1;

    /// <summary>An offer leads to the step that it sells.</summary>
    public void OnClickedShopItem(int passUID)
    {
        if (_modelDic.GetValueOrDefault(passUID) is { IS_ACTIVCATE: true } pass)
            Open(OnOffer(passUID)?.Key ?? pass.SubTabViewModelList[0].Key);
    }

    // ---- ways ----

    public void DoGuideCustomAction()
    {
        if (GetFirstGroupUid() is > 0 and var step)
            Open(step);
    }

    // ---- requests ----

    public static void Send_GetReward(StepSeasonPassProgressViewModel vm, PassTracks rewardType, Action<bool> onSuccess) =>
        StepSeasonPassService.RequestReceiveStepSeasonPassReward(vm.PassUid, vm.Key, vm.Level, rewardType, (isSuccess, claims) =>
        {
            vm.UpdateRewardStatus(claims);
            onSuccess(isSuccess);
        });

    public static void Send_BuyPass(StepSeasonPassSubTabViewModel vm, Action<bool> onSuccess)
    {
        if (vm.IS_PURCHASE)
            onSuccess(false);
        else
            StepSeasonPassService.PurchaseStepSeasonPass(vm.ProductId, onSuccess);
    }

    static void Open(int step) => GameManager.Goto(UIStepSeasonPassPanel.SCENE_NAME, step > 0 ? new() { { UIStepSeasonPassPanel.INTENT_SELECTED_GROUP_UID, step } } : new());

    StepSeasonPassSubTabViewModel? OnOffer(int pass) => _modelDic.GetValueOrDefault(pass) is { IS_ACTIVCATE: true } model
        ? model.SubTabViewModelList.FindLast(step => step is { IS_ACTIVCATE: true, IS_PURCHASE: false, ProductId: > 0 } && !step.IsLocked()) : null;
}
