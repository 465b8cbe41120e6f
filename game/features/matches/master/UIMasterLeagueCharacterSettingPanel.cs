namespace Game.Features.Matches.Master;

/// <summary>Who attacks for the player, and who defends. Both teams are set before the first match; from then on the boxers stay as they were.</summary>
public sealed class UIMasterLeagueCharacterSettingPanel : UIPanelActivity
{
    List<int> _boxers = [];
    int _selectedCharacterID;

    public UIRecyclingScrollView _scrollView = null!;
    public UILabel _characterName = null!, _characterType = null!, _totalScore = null!;
    public UIEquipmentAndSkillView _equipmentAndSkillView = null!;

    /// <summary>How long the teams can still be set, or that they can't.</summary>
    public UIRemainTime _remainTime = null!;
    public SceneObject _closed = null!;
    public UIMasterLeagueTeamUserThumbNail[] _attackTeamList = [], _defenseTeamList = [];
    public UICustomButton _attackTeamState = null!, _defenceTeamState = null!;
    public UILabel _attackCaption = null!, _defenceCaption = null!;

    static MasterLeagueManager League => MasterLeagueManager.instance;

    static bool CanTeamSetting => League.CurrentMasterLeagueState == eMasterLeagueState.PRELIMINARY_READY;

    public override void OnEnter()
    {
        base.OnEnter();
        _boxers = [.. AccountDataManager.UserData?.CharacterIDList ?? []];
        _selectedCharacterID = _boxers.Contains(_selectedCharacterID) ? _selectedCharacterID : AccountDataManager.UserData?.MainCharacterID ?? 0;
        NotificationManager.MasterLeague.SetDefenceCharacterSetting(League.CurrentMasterLeagueSeason);
        _remainTime.Finished += Refresh;
        Refresh();
    }

    public override void Restore(IBackup? backup) => Refresh();

    public override void OnExit()
    {
        _remainTime.Finished -= Refresh;
        base.OnExit();
    }

    public void OnClickAttackTeam() => Change(eTeamType.ATTACK);

    public void OnClickDefenceTeam() => Change(eTeamType.DEFENCE);

    public void OnClickShowDetailStat() =>
        GetBoxer((data, _) => UIPopupUtil.ShowPopup("StatsPopup", new() { { UIStatsPopup.BOXERSTAT_DATA, data.StatSystem }, { UIStatsPopup.CHARACTER_ID, _selectedCharacterID } }));

    /// <summary>A team needs somebody, and takes no more than it has places.</summary>
    void Change(eTeamType team)
    {
        var isIn = League.IsTeamCharacter(team, _selectedCharacterID);
        if (isIn ? League.GetMyTeamCharacterCount(team) < 2 : League.GetMyTeamCharacterCount(team) == League.GetTeam(team).Count)
            Toast.Create(StringTable.Instance.GetItem(isIn ? "FeedbackToast_SlotMustBeFilled" : "FeedbackToast_MasterTeamFull"), Toast.eBgColorType.Gray).Show();
        else
            League.SendChangeTeamCharacter(team, _selectedCharacterID, Refresh);
    }

    void OnClickMyCharacter(int characterID)
    {
        _selectedCharacterID = characterID;
        Refresh();
    }

    public override void Refresh()
    {
        if (isGone)
            return;

        var id = _selectedCharacterID;
        _characterName.text = StringTable.Instance.GetItem($"Common_FACE_Name_{id}");
        _characterType.text = StringTable.Instance.GetItem($"Common_FACE_Name_{id}_TypeGuide");
        _scrollView.Initialization(_boxers.Count, (item, index) => item.GetComponent<UIMasterLeagueCharacterSelectListItem>()?.Set(_boxers[index], id, OnClickMyCharacter));
        ShowTeam(_attackTeamList, eTeamType.ATTACK);
        ShowTeam(_defenseTeamList, eTeamType.DEFENCE);
        _remainTime.sceneObject.active = CanTeamSetting;
        _closed.active = !CanTeamSetting;
        _remainTime.Set(League.GetRemainTimeEndDateByState(eMasterLeagueState.PRELIMINARY_READY));
        (_attackTeamState.sceneObject.active, _defenceTeamState.sceneObject.active) = (CanTeamSetting, CanTeamSetting);
        _attackCaption.SetTextWithId(League.IsTeamCharacter(eTeamType.ATTACK, id) ? "Scene_MasterTeams_LeaveAttack" : "Scene_MasterTeams_JoinAttack");
        _defenceCaption.SetTextWithId(League.IsTeamCharacter(eTeamType.DEFENCE, id) ? "Scene_MasterTeams_LeaveDefence" : "Scene_MasterTeams_JoinDefence");
        GetBoxer((data, boxerId) =>
        {
            if (isGone || id != _selectedCharacterID || data?.GetCharacterDataByCharacterID(id) is not { } boxer)
                return;
            _totalScore.text = $"{UIStatsPopup.GetUITotalValue(data.StatSystem, id):N0}";
            _equipmentAndSkillView.Init(boxer);
            MasterLeagueCommonSceneController.Call(eNodeStates.MasterLeagueCharacterSetting, data, boxerId: boxerId);
        });
    }

    /// <summary>As he is now while the teams can be set, then as he was entered.</summary>
    void GetBoxer(Action<BasePlayerData, int> show)
    {
        var id = _selectedCharacterID;
        var team = League.IsTeamCharacter(eTeamType.ATTACK, id) ? eTeamType.ATTACK : eTeamType.DEFENCE;
        if (CanTeamSetting || !League.IsTeamCharacter(team, id))
            show(AccountDataManager.UserData!, id);
        else
            League.GetTeamCharacterData(team, id, data => show(data ?? AccountDataManager.UserData!, data == null ? id : 0));
    }

    static void ShowTeam(UIMasterLeagueTeamUserThumbNail[] places, eTeamType team)
    {
        var slots = League.GetTeam(team);
        for (var i = 0; i < places.Length; i++)
            places[i].Set(slots.ElementAtOrDefault(i));
    }
}

/// <summary>A boxer of the player, and in which teams he is.</summary>
public sealed class UIMasterLeagueCharacterSelectListItem : SceneComponent
{
    int _characterID;
    Action<int>? _onClick;

    public UISprite _image = null!;
    public UILabel _name = null!, _power = null!;
    public SceneObject _select = null!, _attack = null!, _defence = null!;

    public void Set(int characterID, int selected, Action<int> onClick)
    {
        (_characterID, _onClick) = (characterID, onClick);
        _image.SetSprite(CostumeItemTable.Instance.Get(characterID)?.iconName);
        _name.text = StringTable.Instance.GetItem($"Common_FACE_Name_{characterID}");
        _power.text = $"{UILeagueUpMatchReady_CharDetailInfo.PowerOf(characterID):N0}";
        _select.active = characterID == selected;
        (_attack.active, _defence.active) = (MasterLeagueManager.instance.IsTeamCharacter(eTeamType.ATTACK, characterID),
            MasterLeagueManager.instance.IsTeamCharacter(eTeamType.DEFENCE, characterID));
    }

    public void OnClickCharacter() => _onClick?.Invoke(_characterID);
}

/// <summary>A place in a team.</summary>
public sealed class UIMasterLeagueTeamUserThumbNail : SceneComponent
{
    public UISprite _characterImage = null!;

    /// <summary>His attack of the day is done.</summary>
    public SceneObject _used = null!;

    public void Set(MasterLeagueTeamCharacterInfoViewModel? slot)
    {
        _characterImage.SetSprite(slot is { IS_SETTED: true } ? CostumeItemTable.Instance.Get(slot.CharacterId)?.iconName : null);
        _characterImage.sceneObject.active = slot is { IS_SETTED: true };
        _used.active = slot is { IS_USED: true };
    }
}
