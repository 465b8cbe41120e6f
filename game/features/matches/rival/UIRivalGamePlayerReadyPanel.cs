namespace Game.Features.Matches.Rival;

/// <summary>Before a cycle: the player's boxers fight it as they are now, so he looks at them once more.</summary>
public sealed class UIRivalGamePlayerReadyPanel : UIPanelActivity
{
    sealed record BackupData(int characterID) : IBackup;

    int _selectedCharacterID;
    List<int> _boxers = [];

    public UILabel _characterName = null!, _characterType = null!, _totalStat = null!;
    public UIRecyclingScrollView _characterScrollView = null!;
    public UIEquipmentAndSkillView _equipmentAndSkillView = null!;

    static PlayerAccountData? Player => AccountDataManager.UserData;

    public override void OnEnter()
    {
        base.OnEnter();
        _boxers = [.. (Player?.CharacterIDList ?? []).OrderByDescending(UILeagueUpMatchReady_CharDetailInfo.PowerOf)];
        GameItemService.OnGearExchanged += Refresh;
        ResetUI(_boxers.Contains(_selectedCharacterID) ? _selectedCharacterID : Player?.MainCharacterID ?? 0);
    }

    public override void OnExit()
    {
        GameItemService.OnGearExchanged -= Refresh;
        base.OnExit();
    }

    public override IBackup Backup() => new BackupData(_selectedCharacterID);

    public override void Restore(IBackup? backup)
    {
        if (backup is BackupData saved)
            ResetUI(saved.characterID);
    }

    public void OnClickGoToCharacterPanel() => GameManager.Goto(GameSceneType.CharacterSelect, new() { { UICharacterSelectPanel.InitCharacterId, _selectedCharacterID } });

    public void OnClickGoToGearPresetPanel() => UIGearChangePopup.Show(_selectedCharacterID);

    public void OnClickStatDetailView() =>
        UIPopupUtil.ShowPopup("StatsPopup", new() { { UIStatsPopup.BOXERSTAT_DATA, Player!.StatSystem }, { UIStatsPopup.CHARACTER_ID, _selectedCharacterID } });

    public void OnClickSaveButton() => UIPopupUtil.ShowPopup(UIRivalGameReadyCharacterRecheckGuidePopup.POPUP_NAME, new()
    {
        { UIRivalGameReadyCharacterRecheckGuidePopup.SAVE_CHARACTER_ID_LIST, [.. _boxers] }, { UIRivalGameReadyCharacterRecheckGuidePopup.ON_CHARACTER_SAVE, OnSaveComplete },
    });

    static void OnSaveComplete(bool isSuccess)
    {
        if (!isSuccess)
        {
            Toast.Create(StringTable.Instance.GetItem("FeedbackToast_RivalGameCharacterSaveError"), Toast.eBgColorType.Gray).Show();
            return;
        }

        UIPopupUtil.ClosePopupAll();
        GameManager.ForceBack(null);
    }

    void ResetUI(int chID)
    {
        _selectedCharacterID = chID;
        Refresh();
    }

    public override void Refresh()
    {
        var id = _selectedCharacterID;
        _characterName.text = StringTable.Instance.GetItem($"Common_FACE_Name_{id}");
        _characterType.text = StringTable.Instance.GetItem($"Common_FACE_Name_{id}_TypeGuide");
        _totalStat.text = $"{UILeagueUpMatchReady_CharDetailInfo.PowerOf(id):N0}";
        _equipmentAndSkillView.Init(Player?.GetCharacterData(id));
        _characterScrollView.Initialization(_boxers.Count, (item, index) => item.GetComponent<UIRivalGameCharacterListItem>()?.Set(_boxers[index], id, ResetUI));
        RivalLeagueCommonSceneController.Call(eRivalGameModeType.PlayerReadyMode, "Lobby", Player, id);
    }
}

/// <summary>One of the player's boxers.</summary>
public sealed class UIRivalGameCharacterListItem : SceneComponent
{
    int _myCharacterID;
    Action<int>? _onClick;

    public UISprite _image = null!;
    public UILabel _name = null!, _power = null!;
    public SceneObject _select = null!;

    public void Set(int boxer, int selected, Action<int> onClick)
    {
        (_myCharacterID, _onClick) = (boxer, onClick);
        _image.SetSprite(CharacterTable.Instance.GetSelectableCommonData(boxer)?.IconName);
        _name.text = StringTable.Instance.GetItem($"Common_FACE_Name_{boxer}");
        _power.text = $"{UILeagueUpMatchReady_CharDetailInfo.PowerOf(boxer):N0}";
        _select.active = boxer == selected;
    }

    public void OnClickSelectCharacter() => _onClick?.Invoke(_myCharacterID);
}

/// <summary>Asks once more: new gear counts only from the next cycle on.</summary>
public sealed class UIRivalGameReadyCharacterRecheckGuidePopup : UIPopupActivity
{
    public static readonly IntentKey<List<int>> SAVE_CHARACTER_ID_LIST = new();
    public static readonly IntentKey<Action<bool>> ON_CHARACTER_SAVE = new();

    public const string POPUP_NAME = "RivalGameReadyCharacterRecheckGuidePopup";

    List<int> _characterIDList = [];
    Action<bool>? _saveCallback;

    public override void OnCreate(Intent it) => (_characterIDList, _saveCallback) = (it.Get(SAVE_CHARACTER_ID_LIST) ?? [], it.Get(ON_CHARACTER_SAVE));

    public override void OnClose()
    {
    }

    public void OnClickSave() => RivalLeagueManager.Instance.SendRivalMatchCharactersSave(_characterIDList, isSuccess => _saveCallback?.Invoke(isSuccess));
}
