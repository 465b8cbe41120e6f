namespace Game.Features.Gear.Manage;

/// <summary>Swaps all gear of a boxer with that of another: nobody undresses piece by piece.</summary>
public sealed class UIGearChangePopup : UIPopupActivity
{
    public const string NAME = "GearChangePopup";

    public static readonly IntentKey<int> INIT_CHARID = new();

    /// <summary>Called after each swap, with the other boxer.</summary>
    public static readonly IntentKey<Action<int>> ON_CHANGED = new();

    /// <summary>Whoever prepares a match stays there.</summary>
    public static readonly IntentKey<bool> HIDE_CHAR_SELECT_BUTTON = new();

    int _selectCharacterID;
    Action<int>? _onChanged;

    /// <summary>The boxer whose gear moves.</summary>
    public UIGearsSummaryView _equipmentAndSkillView = null!;
    public UISprite _topCharacterIcon = null!;
    public UILabel _topCharacterName = null!;
    public SceneObject _topCharacterLeaderIcon = null!;
    public UIRecyclingScrollView _uiScrollView = null!;

    /// <summary>Leads to all boxers, unless the player comes from there.</summary>
    public SceneObject _gotoGearManageButton = null!;

    public static void Show(int charId, Action<int>? onChanged = null, bool hideCharSelect = false) =>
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

    public void OnClickGoToCharacterSelectPanel()
    {
        OnCancel();
        GameManager.Goto(GameSceneType.CharacterSelect, new() { { UICharacterSelectPanel.InitCharacterId, _selectCharacterID } });
    }

    /// <summary>However it ends: a restart closes no popups.</summary>
    protected override void Destroyed() => GameItemService.OnGearExchanged -= Refresh;

    void Refresh()
    {
        SetUI(_selectCharacterID, _equipmentAndSkillView, _topCharacterIcon, _topCharacterLeaderIcon, _topCharacterName);
        _uiScrollView.RefreshAll();
    }

    /// <summary>Draws any boxer.</summary>
    /// <param name="charLeaderIcon">Shown for the one who leads the player's boxers.</param>
    public static void SetUI(int charId, UIGearsSummaryView viewer, UISprite charIcon, SceneObject charLeaderIcon, UILabel charName)
    {
        var player = AccountDataManager.UserData;
        viewer.sceneObject.active = player?.GetCharacterData(charId) != null;
        if (player?.GetCharacterData(charId) is { } boxer)
            viewer.Init(boxer);
        charIcon.SetPortrait(charId);
        charLeaderIcon.active = player?.MainCharacterID == charId;
        charName.SetTextWithId($"Common_FACE_Name_{charId}");
    }

    void OnGearChanged(int other)
    {
        _onChanged?.Invoke(other);
        if (!isGone)
            Refresh();
    }
}
