namespace Game.Features.Matches.Master;

/// <summary>The five whom all hunt, how the player stands, and the ways to his teams and to a match.</summary>
public sealed class UIMasterLeagueTargetUserSelectPanel : UIPanelActivity
{
    public UIRecyclingScrollView _scrollView = null!;
    public UILabel _progressTitle = null!;
    public UIRemainTime _remainTimeComponent = null!;

    /// <summary>Their texts have places for numbers.</summary>
    public UILabelHelper _myRank = null!, _myMasterLeagueScore = null!, _attacks = null!;
    public SceneObject _myMasterLeagueScoreObject = null!, _matchSettingButtonObject = null!, _buffInfoObj = null!;

    /// <summary>Who shows at the right.</summary>
    public UILabelGradient _defenseUserName = null!;
    public UILabel _defenseUserProfileMessage = null!;
    public UISprite _defenseUserNationFlag = null!;
    public UILeagueTopInfo _defenseUserLeagueTopInfo = null!;

    static MasterLeagueManager League => MasterLeagueManager.instance;

    public override void OnEnter()
    {
        base.OnEnter();
        InitMainPanel();
    }

    /// <summary>Back from a match or from the teams: both change what is left to do.</summary>
    public override void Restore(IBackup? backup) => League.SendMasterLeagueInfo(InitMainPanel);

    public void OnClickCharacterSettingButton() => GameManager.Goto(GameSceneType.MasterLeagueCharacterSetting);

    public void OnClickTargetDefenseCharacterInfoButton() => GameManager.Goto(GameSceneType.MasterLeagueTargetDefenseCharacterInfo);

    public void OnClickPredictWinnerButton() => UIPopupUtil.ShowPopup(UIMasterPredictionPopup.NAME);

    public void OnClickProgressInfoButton() => UIPopupUtil.ShowPopup(UIMasterLeagueProgressInfoPopup.NAME);

    public void OnClickBuffPopUp() => UIPopupUtil.ShowPopup(UIMasterLeagueBuffInfoPopup.NAME);

    void InitMainPanel()
    {
        if (isGone || !League.StartStateRemainTimer())
            return;

        var isIn = League.IsMasterLeagueParticipant;
        _progressTitle.SetTextWithId($"MasterPhase_{League.CurrentMasterLeagueState}");
        _remainTimeComponent.Set(League.CurrentStateEnd);
        (_myMasterLeagueScoreObject.active, _matchSettingButtonObject.active, _buffInfoObj.active) = (isIn, isIn, MasterLeagueBuffManager.GetBuffCount() > 0);
        _myRank.DoRefresh([RivalLeagueManager.GetRankExpressWay(1 + League.TotalParticipantMembers.FindIndex(one => one.MemberIdx == GameService.memberIdx)), League.TotalParticipantMembers.Count]);
        _myMasterLeagueScore.DoRefresh([League.CurrentMyMasterLeagueScore]);
        _attacks.SetTextWithId(League.IsPlaying ? "Scene_MasterTargets_Attacks" : "Scene_MasterTargets_AttacksLater", [League.RemainAttacks, League.GetMyTeamCharacterCount(eTeamType.ATTACK)]);
        RefreshTargetEntryList();
    }

    void RefreshTargetEntryList()
    {
        _scrollView.Initialization(League.Targets.Count, (item, index) => item.GetComponent<UIMasterLeagueEntryListItem>()?.SetEntryListItem(index, League.Targets[index], OnClickTarget));
        ShowTarget();
    }

    void OnClickTarget(int index)
    {
        League.SELECTED_TARGET_LIST_INDEX = index;
        _scrollView.RefreshAll();
        ShowTarget();
    }

    void ShowTarget()
    {
        if (League.SelectedTarget is not { } target)
            return;

        _defenseUserName.text = target.USER_NAME;
        _defenseUserName.ApplyNickNameStyle(target.Nick_ID);
        _defenseUserNationFlag.SetFlagImage(target.COUNTRY);
        _defenseUserLeagueTopInfo.Set(target.MemberIdx);
        League.GetDefenders(target, defenders =>
        {
            if (isGone || target != League.SelectedTarget)
                return;
            _defenseUserProfileMessage.text = defenders.FirstOrDefault()?.Reply ?? "";
            MasterLeagueCommonSceneController.Call(eNodeStates.MasterLeagueTargetUserSelect, defenders.FirstOrDefault(), defenders.ElementAtOrDefault(1));
        });
    }
}

/// <summary>One of the five.</summary>
public sealed class UIMasterLeagueEntryListItem : SceneComponent
{
    int _listIndex;
    Action<int>? _onClickListItem;

    public UIProfileIcon _profilePicture = null!;
    public UILabelGradient _userName = null!;

    /// <summary>Its text is chosen by the phase.</summary>
    public UILabel _masterLeagueScore = null!, _defenseRecord = null!;
    public SceneObject _selectObject = null!, _winnerPredictionObject = null!, _winObject = null!, _loseObject = null!;

    static MasterLeagueManager League => MasterLeagueManager.instance;

    public void SetEntryListItem(int listIndex, MasterLeagueTargetInfo target, Action<int> callback)
    {
        (_listIndex, _onClickListItem) = (listIndex, callback);
        _profilePicture.Set(target.THUMBNAIL_URL, target.MemberIdx, target.Frame_ID);
        _userName.text = target.USER_NAME;
        _userName.ApplyNickNameStyle(target.Nick_ID);
        _masterLeagueScore.SetTextWithId(target is MasterLeagueFinalTargetInfo ? "Scene_MasterLeagueTargetUserSelect_TargetUserListItem_MLSocre"
            : "Scene_MasterLeagueTargetUserSelect_TargetUserListItem_DefSocre", [target.Score]);
        _defenseRecord.SetTextWithId("Scene_MasterTargets_Defence", [target.defence_win_count, target.defence_lose_count]);
        var attack = League.GetTargetUser(target.MemberIdx)?.isWin;
        (_winObject.active, _loseObject.active) = (attack == true, attack == false);
        (_selectObject.active, _winnerPredictionObject.active) = (League.SELECTED_TARGET_LIST_INDEX == listIndex, League.GetPredictionMemberIndex() == target.MemberIdx);
    }

    public void OnClickListItem() => _onClickListItem?.Invoke(_listIndex);
}
