namespace Game.Features.Matches.Master;

/// <summary>
/// The five whom all hunt, how the player stands, and the ways to his teams and to a match. An arrow leads to the other round: to how the first one ended, or
/// to what the final is for.
/// </summary>
public sealed class UIMasterLeagueTargetUserSelectPanel : UIPanelActivity
{
    /// <summary>The round that runs, and whether its matches do.</summary>
    enum eProgressStateType { Preliminary, Final }

    enum eReadinessCondition { Ready, OnGoing }

    const string Texts = "Scene_MasterLeagueTargetUserSelect_";

    /// <summary>By the round, and by whether it runs.</summary>
    static readonly string[] _progressTitleKeyArray = [$"{Texts}ProgressTitle_Tryout", $"{Texts}ProgressTitle_Finals"];
    static readonly string[] _anotherProgressTitleKeyArray = [$"{Texts}AnotherProgressTryout_DescTitle", $"{Texts}AnotherProgressFinals_Title"];
    static readonly string[] _remainingTimeGuideKeyArray = [$"{Texts}Remainingtime_StartGuide", $"{Texts}Remainingtime_EndGuide"];

    eProgressStateType _progressStateType;
    eReadinessCondition _readinessCondition;

    /// <summary>The round that the player looks at.</summary>
    eProgressStateType _shown;

    public SceneObject _leftListObject = null!, _rightBottomButtonsObject = null!, _defenseCharacterInfoObject = null!;
    public UIRecyclingScrollView _entryListGrid = null!;
    public UILabel _progressTitle = null!, _remainingTimeGuide = null!, _listTitle = null!, _matchNextButtonName = null!;
    public UIRemainTime _remainTimeComponent = null!;

    /// <summary>How the player stands, or for whoever only watches: how he gets in.</summary>
    public UIMasterLeagueStanding _myMasterLeagueScoreObject = null!;
    public SceneObject _spectatorObject = null!;
    public UILabel howToJoin = null!;
    public SceneObject _matchSettingButtonObject = null!, _matchSettingButtonEffect = null!, _buffInfoObj = null!;

    /// <summary>Who shows at the right, and how the player's attack of the day on him ended.</summary>
    public UIProfileIcon _defenseUserProfileIcon = null!;
    public UILabelGradient _defenseUserName = null!;
    public UILabel _defenseUserProfileMessage = null!;
    public UISprite _defenseUserNationFlag = null!;
    public UILeagueTopInfo _defenseUserLeagueTopInfo = null!;
    public SceneObject _matchResultWinObject = null!, _matchResultLoseObject = null!;

    /// <summary>Bonuses of this kind of match, while a button is held.</summary>
    public UIMasterLeagueExtraForceToolTip _extraForceToolTip = null!;
    public UICommonToolTipHelper _extraEffectButton = null!;

    /// <summary>To the first round, and to the final.</summary>
    public SceneObject _leftArrowButtonObject = null!, _rightArrowButtonObject = null!;

    /// <summary>The other round, and beside it the ways to its conditions and votes.</summary>
    public SceneObject _anotherBuffInfoObj = null!, _anotherVotesObj = null!;
    public SceneObject _anotherProgressObject = null!, _anotherProgressFinalsInfoObject = null!, _anotherProgressPreliminaryResultsObject = null!;
    public UILabel _anotherProgressTitle = null!;
    public UISprite _frameRewardImage = null!;
    public UILabel _frameRewardName = null!;
    public UITexture _mainScreenShotTexture = null!;
    public UIMasterLeaguePreliminaryResult[] _lastPreliminaryUserInfoObjects = [];

    static MasterLeagueManager League => MasterLeagueManager.instance;

    public override void OnEnter()
    {
        base.OnEnter();
        InitMainPanel(League.CurrentMasterLeagueState);
    }

    /// <summary>Back from a match or from the teams: both change what is left to do.</summary>
    public override void Restore(IBackup? backup) => League.SendMasterLeagueInfo(() => InitMainPanel(League.CurrentMasterLeagueState));

    public void OnClickLeftArrowButton() => ShowRound(eProgressStateType.Preliminary);

    public void OnClickRightArrowButton() => ShowRound(eProgressStateType.Final);

    public void OnClickCharacterSettingButton() => GameManager.Goto(GameSceneType.MasterLeagueCharacterSetting);

    public void OnClickTargetDefenseCharacterInfoButton() => GameManager.Goto(GameSceneType.MasterLeagueTargetDefenseCharacterInfo);

    public void OnClickPredictWinnerButton() => UIPopupUtil.ShowPopup(UIMasterPredictionPopup.NAME, new()
    {
        { UIMasterPredictionPopup.MasterLeagueState, League.CurrentMasterLeagueState }, { UIMasterPredictionPopup.OnRefreshEntryList, RefreshTargetEntryList },
    });

    public void OnClickProgressInfoButton() => UIPopupUtil.ShowPopup(UIMasterLeagueProgressInfoPopup.NAME, new()
    {
        { UIMasterLeagueProgressInfoPopup.MasterLeagueState, League.CurrentMasterLeagueState }, { UIMasterLeagueProgressInfoPopup.TopRankerProfileList, League.TopScoreRankers },
    });

    /// <summary>Of the round that the player looks at.</summary>
    public void OnClickBuffPopUp() => UIPopupUtil.ShowPopup(UIMasterLeagueBuffInfoPopup.NAME, new()
    {
        { UIMasterLeagueBuffInfoPopup.MASTERLEAGUE_STATE, _shown == eProgressStateType.Final ? eMasterLeagueState.FINAL_READY : eMasterLeagueState.PRELIMINARY_READY },
    });

    protected override void Created() => (_extraEffectButton.onOpen, _extraEffectButton.onClose) = (OnPressExtraEffectButton, OnReleaseExtraEffectButton);

    void OnPressExtraEffectButton()
    {
        _extraForceToolTip.sceneObject.active = true;
        _extraForceToolTip.InitExtraForceListInfo();
    }

    void OnReleaseExtraEffectButton() => _extraForceToolTip.sceneObject.active = false;

    void InitMainPanel(eMasterLeagueState state)
    {
        if (isGone || !League.StartStateRemainTimer())
            return;

        var isIn = League.IsMasterLeagueParticipant;
        _progressStateType = League.IsFinal ? eProgressStateType.Final : eProgressStateType.Preliminary;
        _readinessCondition = League.IsPlaying ? eReadinessCondition.OnGoing : eReadinessCondition.Ready;
        SetRemainingTimeState();
        (_matchSettingButtonObject.active, _buffInfoObj.active) = (isIn, MasterLeagueBuffManager.GetBuffCount() > 0);
        (_myMasterLeagueScoreObject.sceneObject.active, _spectatorObject.active) = (isIn, !isIn);
        _myMasterLeagueScoreObject.Refresh();
        howToJoin.SetTextWithId(RivalLeagueManager.Instance.IsMasterGameUser ? "Scene_MasterTargets_JoinsNext" : "Scene_MasterTargets_HowToJoin");
        _matchSettingButtonEffect.active = state == eMasterLeagueState.PRELIMINARY_READY;
        _extraForceToolTip.sceneObject.active = false;
        _listTitle.SetTextWithId(League.IsFinal ? "Scene_MasterTargets_HeadFinal" : "Scene_MasterTargets_Head");
        _matchNextButtonName.SetTextWithId(League.IsWatchingFinal ? "Scene_MasterTargets_Watch" : "Scene_MasterTargets_Next");
        RefreshTargetEntryList(state);
        ShowRound(_progressStateType);
    }

    void SetRemainingTimeState()
    {
        _progressTitle.SetTextWithId(_progressTitleKeyArray[(int)_progressStateType]);
        _remainingTimeGuide.SetTextWithId(_remainingTimeGuideKeyArray[(int)_readinessCondition]);
        _remainTimeComponent.Set(League.CurrentStateEnd);
    }

    void RefreshTargetEntryList(eMasterLeagueState state)
    {
        var targets = League.CurrentTargets;
        if (League.SelectedTarget == null && targets.Count > 0)
            League.SELECTED_TARGET_MEMBER_INDEX = targets[0].MemberIdx;
        League.SELECTED_TARGET_LIST_INDEX = Math.Max(0, targets.FindIndex(one => one.MemberIdx == League.SELECTED_TARGET_MEMBER_INDEX));
        _entryListGrid.Initialization(targets.Count, (item, index) => SetLeagueEntryListItem(item, index, targets[index]));
    }

    void SetLeagueEntryListItem(UIRecyclingListItem item, int index, MasterLeagueTargetInfo target) =>
        item.GetComponent<UIMasterLeagueEntryListItem>()?.SetEntryListItem(index, target, League.GetTargetUser(target.MemberIdx)?.isWin, OnClickTargetUserEntryListItem);

    void OnClickTargetUserEntryListItem(long memberIndex)
    {
        League.SELECTED_TARGET_MEMBER_INDEX = memberIndex;
        _entryListGrid.RefreshAll();
        OnRefreshTargetUserInfo();
    }

    void OnRefreshTargetUserInfo()
    {
        if (League.SelectedTarget is not { } target)
            return;

        _defenseUserProfileIcon.Set(target.THUMBNAIL_URL, target.MemberIdx, target.Frame_ID);
        _defenseUserName.text = target.USER_NAME;
        _defenseUserName.ApplyNickNameStyle(target.Nick_ID);
        _defenseUserNationFlag.SetFlagImage(target.COUNTRY);
        _defenseUserLeagueTopInfo.Set(target.MemberIdx);
        var isWin = League.GetTargetUser(target.MemberIdx)?.isWin;
        (_matchResultWinObject.active, _matchResultLoseObject.active) = (isWin == true, isWin == false);
        League.SendTargetMatchDataInfo(target.MemberIdx, () =>
        {
            if (isGone || target.MemberIdx != League.SELECTED_TARGET_MEMBER_INDEX || League.FindMatchUserProfileList(target.MemberIdx) is not { } profiles)
                return;
            _defenseUserProfileMessage.text = profiles.FirstOrDefault()?.IntroMsg ?? "";
            if (_shown == _progressStateType)
                MasterLeagueCommonSceneController.Call(eNodeStates.MasterLeagueTargetUserSelect, League.SELECTED_TARGET_LIST_INDEX,
                    profiles.ConvertAll(profile => new BasePlayerDataBuilder(profile).Build()));
        });
    }

    /// <summary>The round that runs has its whole screen; of the other one there is something to see.</summary>
    void ShowRound(eProgressStateType round)
    {
        _shown = round;
        var isRunning = round == _progressStateType;
        (_leftArrowButtonObject.active, _rightArrowButtonObject.active) = (round == eProgressStateType.Final, round == eProgressStateType.Preliminary);
        _leftListObject.active = _rightBottomButtonsObject.active = _defenseCharacterInfoObject.active = isRunning;
        _anotherProgressObject.active = !isRunning;
        _anotherBuffInfoObj.active = !isRunning && MasterLeagueBuffManager.GetBuffCount(round == eProgressStateType.Final) > 0;
        _anotherVotesObj.active = !isRunning && round == eProgressStateType.Preliminary;
        if (isRunning)
        {
            // The stage is lit before anybody stands there.
            MasterLeagueCommonSceneController.Call(eNodeStates.MasterLeagueTargetUserSelect, League.SELECTED_TARGET_LIST_INDEX, []);
            OnRefreshTargetUserInfo();
            return;
        }

        MasterLeagueCommonSceneController.Call(eNodeStates.MasterLeagueTargetUserSelect2, 0, []);
        _anotherProgressTitle.SetTextWithId(_anotherProgressTitleKeyArray[(int)round]);
        (_anotherProgressPreliminaryResultsObject.active, _anotherProgressFinalsInfoObject.active) = (round == eProgressStateType.Preliminary, round == eProgressStateType.Final);
        if (round == eProgressStateType.Preliminary)
            League.SendMasterLeaguePreliminaryInfo(isLastGame: false, SetLastPreliminaryUserInfo);
        else if (MasterLeagueManager.ProfileFrameReward_1st is { } frame)
        {
            _frameRewardImage.SetSprite(frame.ProfileFrameImg);
            _frameRewardName.SetTextWithId(frame.ProfileFrameName);
        }
    }

    void SetLastPreliminaryUserInfo(List<MasterLeaguePreliminaryTargetInfo> targets)
    {
        if (isGone)
            return;

        var totalVoteCount = targets.Sum(one => one.vote_count);
        _lastPreliminaryUserInfoObjects.Fill(targets, (row, target) => row.Set(target, totalVoteCount));
        MasterLeagueScreenshotManager.instance.StartScreenshot(MasterLeagueScreenshotManager.eContentsType.Promotion_Preliminary_Results,
            targets.Select(one => one.hub_data.Length == 0 ? null : JsonMapper.ToObject<MatchUserProfileHub>(one.hub_data)), picture =>
            {
                if (!isGone)
                    _mainScreenShotTexture.mainTexture = picture;
            });
    }
}

/// <summary>The player's place and points, what is left to attack with, and how far he is from the final.</summary>
public sealed class UIMasterLeagueStanding : SceneComponent
{
    /// <summary>Their texts have places for numbers.</summary>
    public UILabelHelper _myRank = null!, _myMasterLeagueScore = null!, _attacks = null!;
    public UILabel _toFinal = null!;

    static MasterLeagueManager League => MasterLeagueManager.instance;

    public void Refresh()
    {
        var place = League.TotalParticipantMemberDictionary.FirstOrDefault(one => one.Value.MemberIdx == GameService.memberIdx).Key;
        _myRank.DoRefresh([RivalLeagueManager.GetRankExpressWay(place), League.TotalParticipantMemberDictionary.Count]);
        _myMasterLeagueScore.DoRefresh([League.CurrentMyMasterLeagueScore]);
        _attacks.SetTextWithId(League.IsWatchingFinal ? "Scene_MasterTargets_PlaceStands" : League.IsPlaying ? "Scene_MasterTargets_Attacks" : "Scene_MasterTargets_AttacksLater",
            [League.RemainAttacks, League.GetMyTeamCharacterCount(eTeamType.ATTACK)]);

        var missing = League.PointsToFinal;
        _toFinal.sceneObject.active = League.IsFinalist || League.CurrentMasterLeagueState == eMasterLeagueState.PRELIMINARY_PLAY;
        _toFinal.SetTextWithId(League.IsFinalist ? "Scene_MasterTargets_Finalist" : missing > 0 ? "Scene_MasterTargets_ToFinal" : "Scene_MasterTargets_InFinal", [missing]);
    }
}

/// <summary>One of the five after the first round: what he held, and how many expected it.</summary>
public sealed class UIMasterLeaguePreliminaryResult : SceneComponent
{
    public UILabelGradient _userName = null!;

    /// <summary>Their texts have places for numbers.</summary>
    public UILabelHelper _voteResult = null!, _fightResult = null!;

    public void Set(MasterLeaguePreliminaryTargetInfo target, int totalVoteCount)
    {
        _userName.text = target.USER_NAME;
        _userName.ApplyNickNameStyle(target.Nick_ID);
        _voteResult.DoRefresh([totalVoteCount < 1 ? 0 : 100 * target.vote_count / totalVoteCount]);
        _fightResult.DoRefresh([target.defence_win_count, target.defence_lose_count]);
    }
}
