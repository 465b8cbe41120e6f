namespace Game.Features.Matches.Rival;

public sealed partial class RivalLeagueManager        // RivalLeagueManager.Cycle.cs: boxers and matches of the cycle that runs
{
    /// <summary>The matches by the rivals of whom each was fought, in their order.</summary>
    readonly Dictionary<int, RivalLeagueBattleInfoViewModel> _battleInfoDictionary = [];

    /// <summary>Of each boxer in this cycle, and in the best one of the season.</summary>
    readonly Dictionary<int, RivalLeagueBattleInfoViewModel> _ongoingRankingBattleInfoViewModelDictionary = [], _bestRankingBattleInfoViewModelDictionary = [];

    /// <summary>The boxers as they were saved; how often each has fought; and who can fight once more.</summary>
    readonly Dictionary<int, RivalLeagueCharacterViewModel> _characterViewModelDictionary = [];
    readonly Dictionary<int, int> _characterUseCountDictionary = [];
    readonly Dictionary<int, bool> _characterAvailablityDictionary = [];

    /// <summary>The server has told of the cycle since the day began.</summary>
    bool _isCycleKnown;

    /// <summary>The player's boxer of the match, as he was saved, in the form of today.</summary>
    public BasePlayerData? MyPlayerData { get; private set; }
    public int UseCharacterID { get; private set; }

    /// <summary>The last match brought a reward, which waits in the mail.</summary>
    public bool IsWinRewardReceive { get; set; }

    /// <summary>Of the cycle that runs.</summary>
    public long CurrentOngoingRivalGameScore => _battleInfoDictionary.Values.Sum(match => match.GetScore);

    public long CurrentHighestRivalGameScore => INFO.MyRivalLeagueBestScore;

    /// <summary>What each boxer has scored in this cycle, and in the best one of the season.</summary>
    public IReadOnlyDictionary<int, RivalLeagueBattleInfoViewModel> OngoingBattleRankingDictionary => _ongoingRankingBattleInfoViewModelDictionary;
    public IReadOnlyDictionary<int, RivalLeagueBattleInfoViewModel> BestBattleRankingDictionary => _bestRankingBattleInfoViewModelDictionary;

    /// <summary>Of each match in this cycle, in their order.</summary>
    public IReadOnlyList<long> Scores => [.. _battleInfoDictionary.Values.Select(match => match.GetScore)];

    void ResetCycle()
    {
        _isCycleKnown = false;
        SetRivalLeagueCharacterInfo([]);
        SetRivalLeagueBattleInfo([]);
        SetRivalLeagueBestBattleInfo([]);
    }

    public int GetMyCharacterUseCount(int charID) => _characterUseCountDictionary.GetValueOrDefault(charID);

    /// <summary>The boxer as he fights in this cycle; none if he was not saved for it.</summary>
    public void GetMyCharacterData(int charID, Action<BasePlayerData?> output)
    {
        if (_characterViewModelDictionary.TryGetValue(charID, out var boxer))
            boxer.GetCharacterData(output);
        else
            output(null);
    }

    public void SendRivalMatchPlayerData(Action<bool>? onResult = null) => RivalLeagueService.RequestRivalMatchPlayerData(cycle =>
    {
        if (cycle != null)
            Take(cycle);
        onResult?.Invoke(cycle != null);
    });

    /// <summary>At midnight the cycle is forgotten. A screen that begins anew before the answer would take it for one without boxers.</summary>
    public void WithCycle(Action<bool> onKnown)
    {
        if (_isCycleKnown)
            onKnown(true);
        else
            SendRivalMatchPlayerData(onKnown);
    }

    /// <summary>All boxers of the player, as they are now.</summary>
    public void SendRivalMatchCharactersSave(List<int> charIDList, Action<bool> onResult) => RivalLeagueService.RequestRivalMatchCharactersSave(charIDList, boxers =>
    {
        if (boxers != null)
            SetRivalLeagueCharacterInfo(boxers);
        onResult(boxers != null);
    });

    /// <summary>Who fights next. Each boxer shows how often he still can.</summary>
    public void ShowCharacterSelectPopup(Action<int> callback) => UICharacterSelectPopup.Choose(MatchType.RIVAL_LEAGUE,
        id => !_characterViewModelDictionary.ContainsKey(id) ? -1
            : _characterAvailablityDictionary.GetValueOrDefault(id) ? (MyGradeData?.ChanceToPlaySameUnitInOneCycle ?? 0) - GetMyCharacterUseCount(id) : 0,
        id => _characterViewModelDictionary.ContainsKey(id) ? new("Popup_CharacterSelect_Button_FightEnd", "FeedbackToast_NotEnoughRivalGameCharacterAP")
            : new("Popup_CharacterSelect_Button_RivalBoxerNotSaved", "FeedbackToast_RivalBoxerNotSaved"),
        callback, new(GetMyCharacterData, "Popup_CharacterSelect_CharacterLocked_RivalGameNotReady"));

    /// <summary>Gets both boxers, and only then begins the match: a fight without one of them would cost a chance.</summary>
    public void SendRivalMatchStart(int useCharID, Action<bool> onResult)
    {
        (MyPlayerData, TargetCharacterAIPlayerData, UseCharacterID) = (null, null, 0);
        if (CurrentTargetDataViewModel is not { } target || !_characterViewModelDictionary.ContainsKey(useCharID))
        {
            onResult(false);
            return;
        }

        GetMyCharacterData(useCharID, own => target.GetBasePlayerData(opponent =>
        {
            if (own == null || opponent == null)
            {
                UIPopupUtil.ShowCommonPopupByStringID("Popup_Error_Title", "Popup_Rival_NoBoxer", eCommonPopupType.OK);
                onResult(false);
                return;
            }

            RivalLeagueService.RequestRivalMatchStart(target.RivalGameTargetID, useCharID, opponent, result =>
            {
                if (result.isSuccess)
                {
                    SPRBuffManager.TakeForm(own, useCharID);
                    (MyPlayerData, TargetCharacterAIPlayerData, UseCharacterID) = (own, opponent, useCharID);
                }
                onResult(result.isSuccess);
            });
        }));
    }

    /// <param name="onResult">The player's place before the match, what it paid and what it scored.</param>
    public void SendRivalMatchResult(Action<QuorinsResult, int, MatchResult?, ResultScoreData?> onResult)
    {
        var before = MyRankerData?.Rank ?? INFO.CurrentMyRanking;
        RivalLeagueService.RequestRivalMatchResult(UseCharacterID, CurrentTargetDataViewModel?.RivalGameTargetID ?? 0, (result, worth, end) =>
        {
            if (end != null)
            {
                Take(end.Cycle);
                SetRivalLeagueRankerInfo(end.Board);
                INFO.SaveCurrentMyRanking();
                IsWinRewardReceive = end.IsRewarded;
            }
            onResult(result, before, worth, end?.Score);
        });
    }

    /// <summary>A new cycle, for nothing or for tickets.</summary>
    public void SendPlayerDataRetry(Action<bool> onResult) => RivalLeagueService.RequestPlayerDataRetry(cycle =>
    {
        if (cycle != null)
            Take(cycle);
        onResult(cycle != null);
    });

    /// <summary>After a match: back to the rivals, or first to what the cycle was worth.</summary>
    public void BackFromMatch()
    {
        if (RemainPlayCountInOneCycle > 0 && CheckCurrentOneCyclePlayable())
        {
            MoveBackTargetSelectSceneFromMatch();
            return;
        }

        CommonUtil.SetBool(SAVE_KEY_SHOW_GUIDE_POPUP, true);
        UIRivalGameResultPopup.Show(CurrentOngoingRivalGameScore >= INFO.MyRivalLeagueBestScore, CurrentOngoingRivalGameScore, MoveBackTargetSelectSceneFromMatch);
    }

    static void MoveBackTargetSelectSceneFromMatch()
    {
        var it = new Intent { { UIPanelActivity.INTENT_IS_BACK_FROM_MATCH, true } };
        if (!GameManager.Back(GameSceneType.RivalGameTargetSelect, it))
            GameManager.ForceBack(GameSceneType.RivalLeagueMemberList, GameSceneType.Menu, it);
    }

    void Take(RivalLeagueService.Cycle cycle)
    {
        _isCycleKnown = true;
        SetRivalLeagueBestBattleInfo(cycle.Best);
        SetRivalLeagueBattleInfo(cycle.Matches);
        SetRivalLeagueCharacterInfo(cycle.Boxers);
    }

    void SetRivalLeagueBattleInfo(List<RivalLeagueBattleInfo> matches)
    {
        _battleInfoDictionary.Clear();
        _characterUseCountDictionary.Clear();
        AddUp(_ongoingRankingBattleInfoViewModelDictionary, matches);
        foreach (var match in matches)
        {
            _battleInfoDictionary[match.target_id] = new(match);
            _characterUseCountDictionary[match.character_id] = GetMyCharacterUseCount(match.character_id) + 1;
        }
        foreach (var target in _targetBotDictionary.Values)
            target.Update(_battleInfoDictionary.GetValueOrDefault(target.RivalGameTargetID));
        INFO.MyRivalLeaguePlayCount = matches.Count;
        FindAvailable();
    }

    void SetRivalLeagueBestBattleInfo(List<RivalLeagueBattleInfo> matches)
    {
        AddUp(_bestRankingBattleInfoViewModelDictionary, matches);
        INFO.MyRivalLeagueBestScore = matches.Sum(match => match.get_score);
    }

    static void AddUp(Dictionary<int, RivalLeagueBattleInfoViewModel> boxers, List<RivalLeagueBattleInfo> matches)
    {
        boxers.Clear();
        foreach (var match in matches)
        {
            if (!boxers.TryGetValue(match.character_id, out var boxer))
                boxers.Add(match.character_id, boxer = new(match));
            boxer.AddScore(match.get_score);
            boxer.AddCharacterUseCount();
        }
    }

    void SetRivalLeagueCharacterInfo(List<RivalLeagueCharacterInfo> boxers)
    {
        _characterViewModelDictionary.Clear();
        foreach (var boxer in boxers)
            _characterViewModelDictionary[boxer.character_id] = new(boxer);
        FindAvailable();
    }

    /// <summary>Whoever was hired since the cycle began has to wait for the next one.</summary>
    void FindAvailable()
    {
        _characterAvailablityDictionary.Clear();
        foreach (var id in _characterViewModelDictionary.Keys)
            _characterAvailablityDictionary[id] = GetMyCharacterUseCount(id) < (MyGradeData?.ChanceToPlaySameUnitInOneCycle ?? 0);
    }
}
