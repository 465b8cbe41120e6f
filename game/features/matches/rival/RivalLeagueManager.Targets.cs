namespace Game.Features.Matches.Rival;

public sealed partial class RivalLeagueManager        // RivalLeagueManager.Targets.cs: whom the player can fight, and how they stand
{
    const string TARGET_ANIMATION_LIST_KEY = "TARGET_ANIMATION_LIST";

    readonly Dictionary<int, RivalLeagueTargetDataViewModel> _targetBotDictionary = [];
    readonly Dictionary<long, RivalGameTargetCharacterAnimationData> _targetAnimationDataDictionary = [];

    /// <summary>In the order of the list.</summary>
    public IReadOnlyDictionary<int, RivalLeagueTargetDataViewModel> TargetDataViewModelDictionary => _targetBotDictionary;

    /// <summary>How each of them stands.</summary>
    public Dictionary<long, RivalGameTargetCharacterAnimationData> TargetCharacterAnimationDataDictionary => _targetAnimationDataDictionary;

    /// <summary>The rival whom the player looks at, and then fights, and his place in the list.</summary>
    public RivalLeagueTargetDataViewModel? CurrentTargetDataViewModel
    {
        get => PlayerMemory.Of<RivalChoice>(INFO.CurrentLeagueIndex).Target;
        set => PlayerMemory.Of<RivalChoice>(INFO.CurrentLeagueIndex).Target = value;
    }
    public int SelectedTargetListIndex { get; set; }

    /// <summary>The boxer of the one whom he fights; none until then.</summary>
    public BasePlayerData? TargetCharacterAIPlayerData { get; private set; }

    /// <summary>How players of a strength fight as rivals.</summary>
    /// <param name="bpRank">Place among them, from 1.</param>
    public static RivalGameUserDataHandle? GetRivalGameUserDataHandle(int bpRank) => RivalLeagueTable.Instance.GetRivalGameUserData(bpRank);

    /// <summary>Another player's boxer, as he is fought.</summary>
    public static void SendRivalMatchTargetUserData(int targetID, Action<MatchUserProfile?> onResult) => RivalLeagueService.RequestRivalMatchTargetUserData(targetID, onResult);

    void ResetTargets()
    {
        _targetBotDictionary.Clear();
        _targetAnimationDataDictionary.Clear();
    }

    /// <summary>They stay the same for the whole season, so they are asked for once; the people of a group come and go.</summary>
    public void SendRivalMatchBotData(Action<bool> onResult)
    {
        var isGroup = MyGradeData?.RivalGameTargetType == RivalLeagueTargetDataViewModel.UserData;

        // At midnight the group is forgotten, and these rivals come out of it.
        if (isGroup && _rankerList.Count == 0)
        {
            SendRivalMatchRankData(isTold =>
            {
                if (isTold && _rankerList.Count > 0)
                    SendRivalMatchBotData(onResult);
                else
                    onResult(false);
            });
            return;
        }

        if (_targetBotDictionary.Count > 0 && !isGroup)
        {
            onResult(true);
            return;
        }

        RivalLeagueService.RequestRivalMatchBotData(targets =>
        {
            if (targets != null)
            {
                var selected = CurrentTargetDataViewModel?.RivalGameTargetID ?? 0;
                _targetBotDictionary.Clear();
                foreach (var (index, target) in targets.Index())
                {
                    if (isGroup)
                        UpdateRivalMatchUserData(target, index + 1);
                    else
                        UpdateRivalMatchBotData(target);
                }
                CurrentTargetDataViewModel = _targetBotDictionary.GetValueOrDefault(selected);
            }
            onResult(targets != null);
        });
    }

    void UpdateRivalMatchBotData(RivalLeagueBotInfo info)
    {
        if (RivalLeagueTable.Instance.GetRivalGameTargetData(info.target_id) is { } row)
            AddTarget(new(row));
    }

    void UpdateRivalMatchUserData(RivalLeagueBotInfo info, int place)
    {
        if (_rankerDictionaryByTargetID.TryGetValue(info.target_id, out var ranker))
            AddTarget(new(ranker, place));
    }

    void AddTarget(RivalLeagueTargetDataViewModel target)
    {
        target.Update(_battleInfoDictionary.GetValueOrDefault(target.RivalGameTargetID));
        _targetBotDictionary.TryAdd(target.RivalGameTargetID, target);
    }

    public void LoadTargetAnimationList()
    {
        foreach (var pose in CommonUtil.GetString(TARGET_ANIMATION_LIST_KEY).Split(',').Select(RivalGameTargetCharacterAnimationData.Parse))
            if (pose != null)
                _targetAnimationDataDictionary.TryAdd(pose.TargetID, pose);
    }

    public void SaveTargetAnimationListToLocal() =>
        CommonUtil.SetString(TARGET_ANIMATION_LIST_KEY, string.Join(',', _targetAnimationDataDictionary.Values.Select(pose => pose.ToJsonString())));

    /// <summary>What the player has chosen in a season.</summary>
    sealed class RivalChoice
    {
        public RivalLeagueTargetDataViewModel? Target;
    }
}
