namespace Game.Features.Missions.Targets;

/// <summary>
/// Groups of players whom the game leads, such as newcomers. At certain moments the first target is looked for to which the player belongs; the
/// server then gives it to him.
/// </summary>
public sealed class PublicTargetManager : NormalSingleton<PublicTargetManager>
{
    public static readonly IntentKey<List<PublicTargetInfo>> PUBLIC_TARGET_INFO_LIST = new();

    readonly Dictionary<int, PublicTargetConditionData> _conditions = [];

    /// <summary>In the order in which they are looked for.</summary>
    List<PublicTargetViewModel> _viewModels = [];

    List<PublicTargetInfoNode> _infoNodes = [];

    /// <summary>What the server has given him.</summary>
    public List<PublicTargetInfoNode> InfoNodes => _infoNodes;

    /// <summary>The server has given the player some with missions that still run.</summary>
    public bool HasMissions => _infoNodes.Exists(info => info.IsActivated() && !TargetMissionTable.Instance.IsOnlyGuided(info.Target_id));

    public void Init(Intent it)
    {
        _infoNodes = [];
        UpdateInfoNodes(it.Get(PUBLIC_TARGET_INFO_LIST));
        MakeViewModel();
        OutGameEventBusManager.Instance.AddEventSubscribe<eOutGameEvent.ChangeScene>(OnChangeScene);
        OutGameEventBusManager.Instance.AddEventSubscribe<eOutGameEvent.Click_Button>(OnClickButton);
    }

    public bool CheckCondition(int conditionID) => _conditions.GetValueOrDefault(conditionID)?.CheckCondition() == true;

    public bool IsTargeted(int publicTargetID) => _viewModels.Exists(target => target.PublicTargetID == publicTargetID && target.IS_TARGETTED);

    /// <summary>He was found to belong to it, and nothing has changed that since.</summary>
    public bool IsStillTargeted(int publicTargetID) =>
        _viewModels.Find(target => target.PublicTargetID == publicTargetID) is { IS_TARGETTED: true } found && found.ConditionList.Exists(condition => condition.CheckCondition());

    /// <summary>A target of that kind runs.</summary>
    public bool CheckPublicTargetInfo(ePublicTargetInfoType type) => GetPublicTargetInfo(type)?.IsActivated() == true;

    public PublicTargetInfoNode? GetPublicTargetInfo(ePublicTargetInfoType type) => _infoNodes.Find(info => info.Target_type == type);

    void SendPublicTargetInfoUpdate(int publicTargetID) => PublicTargetService.RequestPublicTargetInfoUpdate(publicTargetID, (isSuccess, given, missions) =>
    {
        if (!isSuccess)
        {
            Tell([]);
            return;
        }

        UpdateInfoNodes(given);
        TargetMissionManager.Instance.UpdateMissionState(missions);
        Tell([publicTargetID]);
        AlarmSequenceManager.instance.RefreshUI(false);
    });

    /// <summary>An answer without any says nothing about them.</summary>
    void UpdateInfoNodes(List<PublicTargetInfo>? given)
    {
        if (given is { Count: > 0 })
            _infoNodes = given.ConvertAll(info => new PublicTargetInfoNode(info));
    }

    void MakeViewModel()
    {
        var table = PublicTargetTable.Instance;
        _conditions.Clear();
        foreach (var (id, row) in table.ConditionData)
            _conditions[id] = new(row);
        _viewModels = [.. PublicTargetTable.Items.Values.Select(row => new PublicTargetViewModel(row,
            [.. row.Set_OR_ConditionIDList.Select(_conditions.GetValueOrDefault).OfType<PublicTargetConditionData>()],
            [.. row.Set_OR_CheckTimingDataIDList.Select(table.CheckTimingData.GetValueOrDefault).OfType<CheckTimingDataInfo>().Select(moment => new PublicTargetCheckTimingData(moment))]))];
    }

    void OnChangeScene(eOutGameEvent.ChangeScene e) =>
        QuorinsKitController.Instance.AskUnpressed(() => Look(CheckTimingDataInfo.eCheckTimingType.ENTER_MODE, e.Scene));

    void OnClickButton(eOutGameEvent.Click_Button e)
    {
        switch (e.Button)
        {
            case eOutGameEventButtonType.League:
                Look(CheckTimingDataInfo.eCheckTimingType.BUTTON_LEAGUE, e.Button);
                break;
            case eOutGameEventButtonType.Decision_Menu:
                Look(CheckTimingDataInfo.eCheckTimingType.BUTTON_DECISIONMENU, e.Id);
                break;
        }
    }

    /// <summary>Asks for the first target of this moment to which the player belongs. What he has isn't asked for again.</summary>
    void Look(CheckTimingDataInfo.eCheckTimingType moment, object about)
    {
        var fitting = _viewModels.Where(target => target.CheckTiminglist.Exists(timing => timing.IsNow(moment, about)) && target.CheckCondition())
            .Select(target => target.PublicTargetID).ToList();
        if (fitting.Find(IsToCome) is > 0 and var next)
            SendPublicTargetInfoUpdate(next);
        else
            Tell(fitting);
    }

    /// <summary>Missions come once. A group that is only guided runs again and again.</summary>
    bool IsToCome(int publicTargetID) => _infoNodes.Find(info => info.Target_id == publicTargetID) is not { } known
        || !known.IsActivated() && TargetMissionTable.Instance.IsOnlyGuided(publicTargetID);

    static void Tell(List<int> targets) => OutGameEventBusManager.Instance.FireEvent(new eOutGameEvent.UpdatePublicTarget(targets));
}
