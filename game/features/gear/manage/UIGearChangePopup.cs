namespace Game.Features.Gear.Manage;

/// <summary>Swaps all gear of a boxer with that of another: nobody undresses piece by piece.</summary>
public sealed class UIGearChangePopup : UIPopupActivity
{
    public const string NAME = "GearChangePopup";

    public static readonly IntentKey<int> INIT_CHARID = new();

    /// <summary>Called after each swap.</summary>
    public static readonly IntentKey<Action> ON_CHANGED = new();

    /// <summary>Whoever prepares a match stays there.</summary>
    public static readonly IntentKey<bool> HIDE_CHAR_SELECT_BUTTON = new();

    int _selectCharacterID;
    Action? _onChanged;

    public UIGearChangeListItem _top = null!;
    public UIRecyclingScrollView _uiScrollView = null!;

    /// <summary>Leads to all boxers, unless the player comes from there.</summary>
    public SceneObject _gotoGearManageButton = null!;

    public static void Show(int charId, Action? onChanged = null, bool hideCharSelect = false) =>
        UIPopupUtil.ShowPopup(NAME, new() { { INIT_CHARID, charId }, { ON_CHANGED, onChanged }, { HIDE_CHAR_SELECT_BUTTON, hideCharSelect } });

    public override void OnCreate(Intent it)
    {
        (_selectCharacterID, _onChanged) = (it.Get(INIT_CHARID), it.Get(ON_CHANGED));
        List<int> others = [.. CharacterTable.Instance.GetSelectableCommonDatas().Select(row => row.CharacterID).Where(id => id != _selectCharacterID)
            .OrderByDescending(id => AccountDataManager.UserData?.GetCharacterData(id) != null)];
        _gotoGearManageButton.active = !it.Get(HIDE_CHAR_SELECT_BUTTON) && GameManager.curGameMode?.ModeId != GameType.CharacterSelectMode;
        _uiScrollView.Initialization(others.Count, (entry, index) => entry.GetComponent<UIGearChangeListItem>()?.Init(others[index], _selectCharacterID, OnGearChanged));
        GameItemService.OnGearExchanged += Refresh;
        Refresh();
    }

    public override void OnClose() => GameItemService.OnGearExchanged -= Refresh;

    public void OnClickGoToCharacterSelectPanel()
    {
        OnCancel();
        GameManager.Goto(GameSceneType.CharacterSelect, new() { { UICharacterSelectPanel.InitCharacterId, _selectCharacterID } });
    }

    void Refresh()
    {
        _top.Init(_selectCharacterID, _selectCharacterID, null);
        _uiScrollView.RefreshAll();
    }

    void OnGearChanged()
    {
        _onChanged?.Invoke();
        if (!isGone)
            Refresh();
    }
}

/// <summary>A boxer with all that he wears.</summary>
public sealed class UIGearChangeListItem : SceneComponent
{
    int _charId, _selectedCharId;
    Action? onGearChanged;

    public UIGearsSummaryView _equipmentAndSkillView = null!;
    public UILabel _characterName = null!;
    public UILabelHelper _power = null!;

    /// <summary>Leads the player's boxers.</summary>
    public SceneObject _characterLeaderIcon = null!;

    /// <summary>Missing for the boxer whose gear moves.</summary>
    public SceneObject _changeButton = null!;
    public SceneObject _notownedUI = null!;

    /// <param name="selectedCharId">The boxer whose gear moves.</param>
    public void Init(int charId, int selectedCharId, Action? onGearChanged)
    {
        (_charId, _selectedCharId, this.onGearChanged) = (charId, selectedCharId, onGearChanged);
        var player = AccountDataManager.UserData;
        var boxer = player?.GetCharacterData(charId);
        sceneObject.name = $"Boxer{charId}";
        _characterName.SetTextWithId($"Common_FACE_Name_{charId}");
        _characterLeaderIcon.active = player?.MainCharacterID == charId;
        (_power.sceneObject.active, _equipmentAndSkillView.sceneObject.active, _notownedUI.active) = (boxer != null, boxer != null, boxer == null);
        _changeButton.active = charId != selectedCharId && boxer != null && player?.GetCharacterData(selectedCharId) != null;
        if (boxer == null)
            return;

        _power.DoRefresh([UIStatsPopup.GetUITotalValue(player!.StatSystem, charId)]);
        _equipmentAndSkillView.Init(boxer);
    }

    public void OnClickExchangeButton()
    {
        var chips = CountChips();
        GameItemService.ExchangeGears(_selectedCharId, _charId, (result, _) => GameItemManager.Told(() =>
        {
            Sounds.Play("Global_UI_Costume_Equip");
            if (CountChips() < chips)
                "FeedbackMessage_BioGearNotChanged".ShowToast();
            else
                "FeedbackMessage_ChangeedGear".ShowToast(StringTable.Instance.GetItem($"Common_FACE_Name_{_selectedCharId}"), StringTable.Instance.GetItem($"Common_FACE_Name_{_charId}"));
            onGearChanged?.Invoke();
        })(result));
    }

    /// <summary>A chip stays behind when it doesn't suit the other boxer.</summary>
    int CountChips() => BioGearManager.instance.GetCharacterBioGearInfoList(_selectedCharId).Count + BioGearManager.instance.GetCharacterBioGearInfoList(_charId).Count;
}
