using Game.Features.Matches.Votes;

namespace Game.Features.Matches.Master;

/// <summary>The home of the master league: who held best, who won last, the vote of these days, and the ways to all the rest.</summary>
public sealed class UIMasterLeagueHubPanel : UIPanelActivity
{
    /// <summary>Seconds until the hub asks again whether the champion's match can be watched.</summary>
    const float Patience = 15;

    readonly MasterLeagueVotes _votes = new();
    float _wait;

    /// <summary>Their plates; the one whom the camera shows is lit.</summary>
    public UIMasterLeagueChampionInfoListItem _bestDefense = null!, _seasonChampion = null!;

    /// <summary>The phase that runs, and what it is for.</summary>
    public UILabel _title = null!, _guide = null!;
    public UIRemainTime _remainTime = null!;
    public UIBallot _ballot = null!;
    public UICustomButton _masterLeagueButton = null!, _replayButton = null!;

    static MasterLeagueManager League => MasterLeagueManager.instance;

    public override void OnEnter()
    {
        base.OnEnter();
        InitHubPanel();
    }

    public override void Restore(IBackup? backup) => InitHubPanel();

    public void OnClickMasterLeagueTargetUserSelectButton() => League.SendMasterLeagueInfo(() => GameManager.Goto(GameSceneType.MasterLeagueTargetUserSelect));

    public void OnClickMasterLeagueCoinShopButton() => GameManager.Goto(GameSceneType.MasterLeagueCoinShop);

    public void OnClickLastSeasonRankingInfoButton() => GameManager.Goto(GameSceneType.MasterLeagueLastSeasonRank);

    public void OnClickVotes() => UIPopupUtil.ShowPopup(UIMasterPredictionPopup.NAME);

    /// <summary>The match that decided the last season.</summary>
    public void OnClickBestReplayButton() => ShowReplay(League.HubInfo?.ReplayUrl);

    internal static void ShowReplay(string? url)
    {
        if (!string.IsNullOrEmpty(url))
            NewReplayManager.instance.LoadReplay(url);
    }

    protected override void EachFrame()
    {
        (_bestDefense.isLit, _seasonChampion.isLit) = (MasterLeagueTopRankersSceneController.Shown != 1, MasterLeagueTopRankersSceneController.Shown != 0);
        if (_wait > 0 && (_wait -= Clock.delta) <= 0)
            League.SendMasterLeagueHub(ShowReplayButton);
    }

    void InitHubPanel()
    {
        League.SendMasterLeagueHub(() =>
        {
            if (!isGone && League.StartStateRemainTimer())
                ShowHub();
        });
        NotificationManager.MasterLeague.SetNewSeasonStart(League.CurrentMasterLeagueSeason);
    }

    void ShowHub()
    {
        var (state, hub) = (League.CurrentMasterLeagueState, League.HubInfo!);
        _title.SetTextWithId($"MasterPhase_{state}");
        _guide.SetTextWithId($"MasterPhase_{state}_{(League.IsMasterLeagueParticipant ? "In" : "Out")}");
        _remainTime.Set(League.CurrentStateEnd);
        _bestDefense.SetChampionInfoData(hub.BestDefense, hub.BestDefenseScore);
        _seasonChampion.SetChampionInfoData(hub.Champion, hub.ChampionScore);
        MasterLeagueTopRankersSceneController.Call(Build(hub.BestDefense), Build(hub.Champion));

        _masterLeagueButton.isEnabled = state > eMasterLeagueState.READY && !League.IsMasterLeagueFinalReadyTime;
        _masterLeagueButton.SetDisableToastStringID(state > eMasterLeagueState.READY ? "FeedbackToast_TryoutResultCheckoutTime" : "FeedbackToast_MasterLeagueSeasonReady");
        ShowReplayButton();
        _votes.Load(ShowVote);
    }

    void ShowReplayButton()
    {
        if (isGone)
            return;

        _replayButton.isEnabled = League.HubInfo is { ReplayUrl.Length: > 0 };
        _replayButton.SetDisableToastStringID("FeedbackToast_MasterReplayNotReady");
        _wait = _replayButton.isEnabled ? 0 : Patience;
    }

    static BasePlayerData? Build(MatchUserProfileHub? profile) => profile == null ? null : new BasePlayerDataBuilder(profile).Build();

    void ShowVote()
    {
        if (!isGone)
            _votes.Show(_ballot, League.CurrentMasterLeagueSeason, League.IsFinal ? eMasterLeaguePredictionType.FINAL_VOTE : eMasterLeaguePredictionType.PRELIMINARY_VOTE, ShowVote);
    }
}

/// <summary>Somebody whom the league honours.</summary>
public sealed class UIMasterLeagueChampionInfoListItem : SceneComponent
{
    public UILabelGradient _championName = null!;
    public UIProfileIcon _championProfile = null!;
    public UISprite _nationFlag = null!;

    /// <summary>Its text has a place for the score.</summary>
    public UILabelHelper _masterLeagueScore = null!;
    public SceneObject _light = null!;

    [Runtime]
    public bool isLit { get => _light.active; set => _light.active = value; }

    public void SetChampionInfoData(MatchUserProfileHub? profile, int score)
    {
        sceneObject.active = profile != null;
        if (profile == null)
            return;

        _championName.text = profile.UserName ?? "";
        _championName.ApplyNickNameStyle(profile.NickID);
        _championProfile.Set(profile.ProfileImgUrl, profile.MemberIdx, profile.FrameID);
        _nationFlag.SetFlagImage(profile.Country ?? "");
        _masterLeagueScore.DoRefresh([score]);
    }
}
