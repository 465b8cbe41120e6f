namespace Game.Features.Matches.Master;

/// <summary>Who defends for a target. The player picks one of both, and sends an attacker.</summary>
public sealed class UIMasterLeagueTargetDefenseCharacterInfoPanel : UIPanelActivity
{
    bool _isRequested;
    List<BasePlayerData> _defenders = [];

    /// <summary>The left one and the right one.</summary>
    public UIMasterLeagueTargetDefenseCharacterInfoItem[] _itemList = [];
    public UILabelGradient _userName = null!;
    public UIProfileIcon _userProfile = null!;
    public UILabel _score = null!, _title = null!;
    public SceneObject _predictionCheckObject = null!;

    /// <summary>Attacks that are left, or how long it takes until there are some.</summary>
    public UILabelHelper _countValue = null!;
    public UIRemainTime _timeRemain = null!;
    public UICustomButton _fightButton = null!;

    static MasterLeagueManager League => MasterLeagueManager.instance;

    public override void OnEnter()
    {
        base.OnEnter();
        _isRequested = false;
        if (League.StartStateRemainTimer())
            ShowTarget();
    }

    public override void Restore(IBackup? backup) => ShowTarget();

    public void OnClickPrev() => Move(League.Targets.Count - 1);

    public void OnClickNext() => Move(1);

    public void OnClickPredictWinner() => UIPopupUtil.ShowPopup(UIMasterPredictionPopup.NAME);

    public void OnClickFight() => UICharacterSelectPopup.Choose(MatchType.MASTER_LEAGUE, League.GetAttackTeamCharacterRemainAttackCount, "FeedbackToast_MasterAttackerUsed",
        OnSelectAttackTeamCharacter);

    void Move(int steps)
    {
        if (League.Targets.Count == 0)
            return;
        League.SELECTED_TARGET_LIST_INDEX = (League.SELECTED_TARGET_LIST_INDEX + steps) % League.Targets.Count;
        ShowTarget();
    }

    void ShowTarget()
    {
        if (League.SelectedTarget is not { } target)
            return;

        _userName.text = target.USER_NAME;
        _userName.ApplyNickNameStyle(target.Nick_ID);
        _userProfile.Set(target.THUMBNAIL_URL, target.MemberIdx, target.Frame_ID);
        _score.SetTextWithId("Scene_MasterTargets_Defence", [target.defence_win_count, target.defence_lose_count]);
        _predictionCheckObject.active = League.GetPredictionMemberIndex() == target.MemberIdx;
        League.GetDefenders(target, defenders =>
        {
            if (isGone || target != League.SelectedTarget)
                return;
            (_defenders, League.SELECTED_TARGET_SLOT_INDEX) = (defenders, 0);
            ShowDefenders();
        });
        SetBottom(target);
    }

    void ShowDefenders()
    {
        var chosen = League.SELECTED_TARGET_SLOT_INDEX;
        for (var i = 0; i < _itemList.Length; i++)
            _itemList[i].Set(_defenders.ElementAtOrDefault(i), i, chosen, OnSelect);
        MasterLeagueCommonSceneController.Call(eNodeStates.MasterLeagueTargetDefenseCharacterInfo, _defenders.FirstOrDefault(), _defenders.ElementAtOrDefault(1), chosen: chosen);
    }

    void OnSelect(int slot)
    {
        League.SELECTED_TARGET_SLOT_INDEX = slot;
        ShowDefenders();
    }

    void SetBottom(MasterLeagueTargetInfo target)
    {
        var (isIn, wasAttacked) = (League.IsMasterLeagueParticipant, League.GetTargetUser(target.MemberIdx) != null);
        _title.SetTextWithId($"MasterPhase_{League.CurrentMasterLeagueState}");
        (_countValue.sceneObject.active, _timeRemain.sceneObject.active) = (isIn && League.IsPlaying, !isIn || !League.IsPlaying);
        _countValue.DoRefresh([League.RemainAttacks, League.GetMyTeamCharacterCount(eTeamType.ATTACK)]);
        _timeRemain.Set(League.CurrentStateEnd);
        _fightButton.sceneObject.active = isIn;
        _fightButton.isEnabled = League.IsPlaying && !wasAttacked && League.RemainAttacks > 0;
        _fightButton.SetDisableToastStringID(!League.IsPlaying ? "FeedbackToast_MasterLeagueMatchReady" : wasAttacked ? "FeedbackToast_MasterLeagueTargetFightAllEnd"
            : "FeedbackToast_MasterLeagueTargetCharacterFightEnd");
    }

    void OnSelectAttackTeamCharacter(int characterID)
    {
        if (_isRequested)
            return;

        _isRequested = true;
        League.SendMatchStart(characterID, isSuccess =>
        {
            _isRequested = false;
            if (!isSuccess)
                return;

            GameManager.searchedPlayerData = League.OpponentData;
            Npc.Leave();
            GameManager.ChangeGameMode(GameType.MasterLeagueIngameFightMode);
        });
    }
}

/// <summary>One defender: how strong he is, and what he fights with.</summary>
public sealed class UIMasterLeagueTargetDefenseCharacterInfoItem : SceneComponent
{
    int _slotNumber;
    BasePlayerData? _data;
    Action<int>? _onSelect;

    public UILabel _name = null!, _score = null!;
    public SceneObject _select = null!, _win = null!, _lose = null!;
    public UIEquipmentAndSkillView _equipInfoView = null!;

    public void Set(BasePlayerData? data, int slot, int chosen, Action<int> onSelect)
    {
        (_data, _slotNumber, _onSelect) = (data, slot, onSelect);
        sceneObject.active = data != null;
        if (data?.MainCharacterData is not { } boxer)
            return;

        _name.text = StringTable.Instance.GetItem($"Common_FACE_Name_{boxer.ID}");
        _score.text = $"{UIStatsPopup.GetUITotalValue(data.StatSystem, boxer.ID):N0}";
        _equipInfoView.Init(boxer);
        _select.active = slot == chosen;
        var attack = MasterLeagueManager.instance.GetTargetUser(data.MemberIDX) is { } own && own.TargetCharacterId == boxer.ID ? own.isWin : null;
        (_win.active, _lose.active) = (attack == true, attack == false);
    }

    public void OnClickSelect() => _onSelect?.Invoke(_slotNumber);

    public void OnClickShowStatPopup()
    {
        if (_data is { } data)
            UIPopupUtil.ShowPopup("StatsPopup",
                new() { { UIStatsPopup.BOXERSTAT_DATA, data.StatSystem }, { UIStatsPopup.CHARACTER_ID, data.MainCharacterID }, { UIStatsPopup.CHARACTER_NAME, data.Name } });
    }
}
