namespace Game.Features.Matches.Rival;

public sealed partial class RivalLeagueManager        // RivalLeagueManager.Cycle.cs: boxers, rivals and matches of the cycle that runs
{
    readonly Dictionary<int, SavedBoxer> _boxers = [];
    List<RivalLeagueBattleInfo> _matches = [], _bestMatches = [];

    /// <summary>Whom the player can fight, in the order of the list.</summary>
    public List<RivalLeagueTargetDataViewModel> Targets { get; private set; } = [];

    /// <summary>The rival whom he looks at, or fights.</summary>
    public RivalLeagueTargetDataViewModel? CurrentTargetDataViewModel { get; set; }

    /// <summary>His boxer as he is known; none until then.</summary>
    public BasePlayerData? TargetCharacterAIPlayerData { get; private set; }

    /// <summary>The player's boxer of the match, as he was saved.</summary>
    public BasePlayerData? MyPlayerData { get; private set; }
    public int UseCharacterID { get; private set; }

    /// <summary>The last match brought a reward, which waits in the mail.</summary>
    public bool IsWinRewardReceive { get; set; }

    /// <summary>Of the cycle that runs.</summary>
    public long CurrentOngoingRivalGameScore => _matches.Sum(match => match.get_score);

    public long CurrentHighestRivalGameScore => INFO.MyRivalLeagueBestScore;

    /// <summary>What each boxer has scored in this cycle, and in the best one of the season.</summary>
    public List<RivalLeagueBattleInfoViewModel> OngoingBattleRanking => RivalLeagueBattleInfoViewModel.Of(_matches);
    public List<RivalLeagueBattleInfoViewModel> BestBattleRanking => RivalLeagueBattleInfoViewModel.Of(_bestMatches);

    /// <summary>Of each match in this cycle, in their order.</summary>
    public IReadOnlyList<int> Scores => [.. _matches.Select(match => match.get_score)];

    void ResetCycle()
    {
        _boxers.Clear();
        (_matches, _bestMatches, Targets, CurrentTargetDataViewModel) = ([], [], [], null);
    }

    public int GetMyCharacterUseCount(int charID) => _matches.Count(match => match.character_id == charID);

    /// <summary>Matches that a boxer can still fight in this cycle.</summary>
    public int RemainOf(int charID) => !_boxers.ContainsKey(charID) ? 0 : Math.Max(0, (Settings?.ChanceToPlaySameUnitInOneCycle ?? 0) - GetMyCharacterUseCount(charID));

    public void SendRivalMatchPlayerData(Action<bool>? onResult = null) => RivalLeagueService.RequestRivalMatchPlayerData(cycle =>
    {
        if (cycle != null)
            Take(cycle);
        onResult?.Invoke(cycle != null);
    });

    /// <summary>They stay the same for the whole season, so they are asked for once; the people of a group come and go.</summary>
    public void SendRivalMatchBotData(Action<bool> onResult)
    {
        if (Targets.Count > 0 && Settings?.RivalGameTargetType != RivalLeagueTargetDataViewModel.UserData)
        {
            onResult(true);
            return;
        }

        RivalLeagueService.RequestRivalMatchBotData(targets =>
        {
            if (targets != null)
            {
                Targets = [.. targets.Select((one, place) => RivalLeagueTargetDataViewModel.Of(one, place + 1)).OfType<RivalLeagueTargetDataViewModel>()];
                CurrentTargetDataViewModel = Targets.Find(one => one.RivalGameTargetID == CurrentTargetDataViewModel?.RivalGameTargetID);
                MarkTargets();
            }
            onResult(targets != null);
        });
    }

    /// <summary>All boxers of the player, as they are now.</summary>
    public void SendRivalMatchCharactersSave(List<int> charIDList, Action<bool> onResult) => RivalLeagueService.RequestRivalMatchCharactersSave(charIDList, boxers =>
    {
        if (boxers != null)
            SetRivalLeagueCharacterInfo(boxers);
        onResult(boxers != null);
    });

    /// <summary>Gets both boxers, and only then begins the match: a fight without one of them would cost a chance.</summary>
    public void SendRivalMatchStart(int useCharID, Action<bool> onResult)
    {
        (MyPlayerData, TargetCharacterAIPlayerData, UseCharacterID) = (null, null, 0);
        if (CurrentTargetDataViewModel is not { } target || !_boxers.TryGetValue(useCharID, out var saved))
        {
            onResult(false);
            return;
        }

        saved.Get(own => target.GetBasePlayerData(opponent =>
        {
            if (own == null || opponent == null)
            {
                UIPopupUtil.ShowCommonPopup(StringTable.Instance.GetItem("Popup_Error_Title"), StringTable.Instance.GetItem("Popup_Rival_NoBoxer"));
                onResult(false);
                return;
            }

            RivalLeagueService.RequestRivalMatchStart(target.RivalGameTargetID, useCharID, opponent, result =>
            {
                if (result.isSuccess)
                    (MyPlayerData, TargetCharacterAIPlayerData, UseCharacterID) = (own, opponent, useCharID);
                onResult(result.isSuccess);
            });
        }));
    }

    /// <param name="onResult">The player's place before the match, what it paid and what it scored.</param>
    public void SendRivalMatchResult(Action<QuorinsResult, int, MatchResult?, ResultScoreData?> onResult)
    {
        var before = INFO.CurrentMyRanking;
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
        (_matches, _bestMatches) = (cycle.Matches, cycle.Best);
        INFO.MyRivalLeaguePlayCount = _matches.Count;
        INFO.MyRivalLeagueBestScore = _bestMatches.Sum(match => match.get_score);
        SetRivalLeagueCharacterInfo(cycle.Boxers);
        MarkTargets();
    }

    void SetRivalLeagueCharacterInfo(List<RivalLeagueCharacterInfo> boxers)
    {
        _boxers.Clear();
        foreach (var boxer in boxers)
            _boxers[boxer.character_id] = new(boxer.save_url);
    }

    void MarkTargets()
    {
        foreach (var target in Targets)
            target.Update(_matches.Find(match => match.target_id == target.RivalGameTargetID));
    }
}
