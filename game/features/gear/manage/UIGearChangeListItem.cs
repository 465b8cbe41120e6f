namespace Game.Features.Gear.Manage;

/// <summary>A boxer with all that he wears.</summary>
public sealed class UIGearChangeListItem : SceneComponent
{
    int _charId, _selectedCharId;
    Action<int>? onGearChanged;

    public UIGearsSummaryView _equipmentAndSkillView = null!;
    public UISprite _characterIcon = null!;
    public UILabel _characterName = null!;
    public UILabelHelper _power = null!;

    /// <summary>Leads the player's boxers.</summary>
    public SceneObject _characterLeaderIcon = null!;

    public SceneObject _changeButton = null!;
    public SceneObject _notownedUI = null!;

    /// <param name="selectedCharId">The boxer whose gear moves.</param>
    public void Init(int charId, int selectedCharId, Action<int>? onGearChanged)
    {
        (_charId, _selectedCharId, this.onGearChanged) = (charId, selectedCharId, onGearChanged);
        var player = AccountDataManager.UserData;
        var boxer = player?.GetCharacterData(charId);
        sceneObject.name = $"Boxer{charId}";
        UIGearChangePopup.SetUI(charId, _equipmentAndSkillView, _characterIcon, _characterLeaderIcon, _characterName);
        (_power.sceneObject.active, _notownedUI.active) = (boxer != null, boxer == null);
        _changeButton.active = boxer != null && player?.GetCharacterData(selectedCharId) != null;
        if (boxer != null)
            _power.DoRefresh([UIStatsPopup.GetUITotalValue(player!.StatSystem, charId)]);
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
            onGearChanged?.Invoke(_charId);
        })(result));
    }

    /// <summary>A chip stays behind when it doesn't suit the other boxer.</summary>
    int CountChips() => BioGearManager.instance.BioGearInfoList.Count(chip => chip.equip_character_id == _selectedCharId || chip.equip_character_id == _charId);
}
