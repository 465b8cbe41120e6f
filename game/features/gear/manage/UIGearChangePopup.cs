namespace Game.Features.Gear.Manage;

/// <summary>Swaps all gear of a boxer with that of another: nobody undresses piece by piece.</summary>
public sealed class UIGearChangePopup : UIPopupActivity
{
    public const string NAME = "GearChangePopup";

    public static readonly IntentKey<int> INIT_CHARID = new();

    /// <summary>Called after each swap.</summary>
    public static readonly IntentKey<Action> ON_CHANGED = new();

    int _selectCharacterID;
    Action? _onChanged;

    public UIGearChangeListItem _top = null!;
    public UIRecyclingScrollView _uiScrollView = null!;

    public static void Show(int charId, Action? onChanged = null) => UIPopupUtil.ShowPopup(NAME, new() { { INIT_CHARID, charId }, { ON_CHANGED, onChanged } });

    public override void OnCreate(Intent it)
    {
        (_selectCharacterID, _onChanged) = (it.Get(INIT_CHARID), it.Get(ON_CHANGED));
        var others = (AccountDataManager.UserData?.CharacterDataDict.Keys ?? Enumerable.Empty<int>()).Where(id => id != _selectCharacterID).Order().ToList();
        _uiScrollView.Initialization(others.Count, (entry, index) => entry.GetComponent<UIGearChangeListItem>()?.Init(others[index], OnClickExchange));
        Refresh();
    }

    public override void OnClose()
    {
    }

    void Refresh()
    {
        _top.Init(_selectCharacterID, null);
        _uiScrollView.RefreshAll();
    }

    void OnClickExchange(int other) => GameItemService.ExchangeGears(_selectCharacterID, other, (result, _) => GameItemManager.Told(() =>
    {
        Sounds.Play("Global_UI_Costume_Equip");
        "FeedbackMessage_ChangeedGear".ShowToast(StringTable.Instance.GetItem($"Common_FACE_Name_{_selectCharacterID}"), StringTable.Instance.GetItem($"Common_FACE_Name_{other}"));
        _onChanged?.Invoke();
        if (!isGone)
            Refresh();
    })(result));
}

/// <summary>A boxer with all that he wears.</summary>
public sealed class UIGearChangeListItem : SceneComponent
{
    int _charId;
    Action<int>? _onClick;

    public UILabel _characterName = null!;
    public UILabelHelper _power = null!;
    public UIGearListItem[] _gears = [];

    /// <summary>Missing for the boxer whose gear moves.</summary>
    public SceneObject _changeButton = null!;

    public void Init(int charId, Action<int>? onClick)
    {
        (_charId, _onClick) = (charId, onClick);
        sceneObject.name = $"Boxer{charId}";
        _characterName.SetTextWithId($"Common_FACE_Name_{charId}");
        _power.DoRefresh([AccountDataManager.UserData is { } player ? UIStatsPopup.GetUITotalValue(player.StatSystem, charId) : 0]);
        var worn = GameItemManager.GetEquipGears(charId);
        for (var i = 0; i < _gears.Length; i++)
        {
            _gears[i].sceneObject.active = i < worn.Count;
            if (i < worn.Count)
                _gears[i].Init(worn[i], charId, 1, showWearer: false, null);
        }

        _changeButton.active = onClick != null;
    }

    public void OnClickExchangeButton() => _onClick?.Invoke(_charId);
}
