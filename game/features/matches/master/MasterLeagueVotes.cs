using Game.Features.Matches.Votes;

namespace Game.Features.Matches.Master;

/// <summary>The votes of the master league: who defends best in the first round, and who wins the final.</summary>
public sealed class MasterLeagueVotes
{
    MasterLeagueService.MasterLeaguePredictionInfoPackage? _serverData;

    static MasterLeagueManager League => MasterLeagueManager.instance;

    /// <summary>A refusal closes nothing: the rows stay empty.</summary>
    public void Load(Action onEnd) => MasterLeagueService.RequestPredictionInfo(package =>
    {
        _serverData = package;
        onEnd();
    });

    /// <param name="season">This one or the last.</param>
    public Ballot? Get(int season, eMasterLeaguePredictionType type)
    {
        if (_serverData is not { } data)
            return null;

        var isFinal = type == eMasterLeaguePredictionType.FINAL_VOTE;
        var own = League.MyPredictionInfoList.Find(vote => vote.Number == season);
        var result = data.allPredictionResultList.Find(one => one.Number == season);
        var tier = isFinal ? own?.Final_UserTier : own?.Pre_UserTier;
        var setting = MasterLeagueGameSettingTable.Instance.GetMasterLeagueGameSettingData(season, isFinal ? eMasterLeagueGameSettingGameType.final : eMasterLeagueGameSettingGameType.preliminary);
        var price = GamePredictionByTierTable.Instance.GetGamePredictionGroupData(setting?.GamePredictionGroupID ?? 0, tier is > 0 ? tier.Value
            : Math.Max(1, DivisionLeagueManager.instance.myTierGrade));
        return new([.. from vote in data.allVoteInfoList where vote.Number == season && vote.type == type
                       select new Candidate(vote.MemberIdx, vote.UserName, vote.Nick_ID, vote.ThumbNailURL, vote.Frame_ID, vote.VoteCount)])
        {
            Pick = (isFinal ? own?.Final_PredictionMemberIdx : own?.Pre_PredictionMemberIdx) ?? 0, Winner = (isFinal ? result?.FinalWinnerMemberIdx : result?.PreWinnerMemberIdx) ?? 0,
            IsOpen = season == League.CurrentMasterLeagueSeason && League.CurrentMasterLeagueState == (isFinal ? eMasterLeagueState.FINAL_READY : eMasterLeagueState.PRELIMINARY_READY),
            Price = price?.TargetSelectCostValue ?? 0, Prize = SumOf(price?.PackageIDForSuccess), Consolation = SumOf(price?.PackageIDForFailure),
            CanTake = (isFinal ? own?.Final_AbleReward : own?.Pre_AbleReward) == true,
        };
    }

    /// <summary>Shows a vote, and does what the player presses there.</summary>
    public void Show(UIBallot view, int season, eMasterLeaguePredictionType type, Action onChanged) => view.Set(Get(season, type),
        (member, isCash) => MasterLeagueService.RequestPredictionBetting(member, isCash, onChanged),
        () => MasterLeagueService.RequestGetPredictionReward(season, type, rewards =>
        {
            if (rewards.Count > 0)
                UIPopupUtil.ShowRewardPopup(new CommonReward(rewards[0]), StringTable.Instance.GetItem("Vote_RewardTitle"), StringTable.Instance.GetItem("Vote_RewardDesc"));
            onChanged();
        }));

    static int SumOf(int? package) => RewardTable.Instance.GetPackageItem(package ?? 0)?.Sum(reward => reward.VALUE) ?? 0;
}

/// <summary>Both votes of a season, and how often the player was right.</summary>
public sealed class UIMasterPredictionPopup : UIPopupActivity
{
    public const string NAME = "MasterPredictionPopup";

    readonly MasterLeagueVotes _votes = new();
    bool _isCurWeek = true;

    public UIBallot _preliminary = null!, _final = null!;
    public UILabelHelper _season = null!, _myPredictionCountLabel = null!, _accumulatedPrizes = null!;

    /// <summary>The ways to the last season and back.</summary>
    public SceneObject _lastWeek = null!, _curWeek = null!;

    static int Season => MasterLeagueManager.instance.CurrentMasterLeagueSeason;

    public override void OnCreate(Intent it) => _votes.Load(RefreshUI);

    public override void OnClose()
    {
    }

    public void OnClickLastWeek() => ShowWeek(isCurrent: false);

    public void OnClickThisWeek() => ShowWeek(isCurrent: true);

    void ShowWeek(bool isCurrent)
    {
        _isCurWeek = isCurrent;
        RefreshUI();
    }

    void RefreshUI()
    {
        if (isGone)
            return;

        var season = _isCurWeek ? Season : Season - 1;
        _votes.Show(_preliminary, season, eMasterLeaguePredictionType.PRELIMINARY_VOTE, RefreshUI);
        _votes.Show(_final, season, eMasterLeaguePredictionType.FINAL_VOTE, RefreshUI);
        (_lastWeek.active, _curWeek.active) = (_isCurWeek, !_isCurWeek);
        _season.DoRefresh([season]);
        _myPredictionCountLabel.DoRefresh([Count(PlayLogType.MASTER_SEASON_PRELIMINARY_VOTE_WINNING_COUNT) + Count(PlayLogType.MASTER_SEASON_FINAL_VOTE_WINNING_COUNT),
            Count(PlayLogType.MASTER_SEASON_PRELIMINARY_VOTE_TOTAL_COUNT) + Count(PlayLogType.MASTER_SEASON_FINAL_VOTE_TOTAL_COUNT)]);
        _accumulatedPrizes.DoRefresh([Count(PlayLogType.MASTER_SEASON_TOTAL_REWORD)]);

        static long Count(PlayLogType type) => PlayLogManager.instance.GetValue(type);
    }
}
