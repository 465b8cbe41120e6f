namespace Game.Features.Boxers.Roster;

/// <summary>One boxer of a list.</summary>
public sealed class UICharacterSelectListItem : SceneComponent
{
    SelectableCharacterCommonData? charData;
    int _selectedCharID = -1;
    Action<int>? _callback;

    public UISprite _picture = null!;
    public SceneObject _locked = null!, _leader = null!, _defender = null!, _chosen = null!;

    /// <summary>He can use a mastery that nobody has looked at.</summary>
    public UINotificationIcon _new = null!;

    int targetCharId => charData?.CharacterID ?? 0;

    AccountCharacterData? Boxer => AccountDataManager.UserData?.GetCharacterData(targetCharId);

    bool isLeader => AccountDataManager.UserData?.MainCharacterID == targetCharId;

    bool isDefender => Boxer?.PresetData.def == true;

    /// <param name="callback">Hears his number when he is chosen.</param>
    public void SetUI(SelectableCharacterCommonData row, int selectedCharID, Action<int> callback)
    {
        (charData, _selectedCharID, _callback) = (row, selectedCharID, callback);
        sceneObject.name = $"{targetCharId}";
        RefreshUI();
        _new.Format(targetCharId);
        _new.Refresh();
    }

    public void OnSelectItem() => _callback?.Invoke(targetCharId);

    void RefreshUI()
    {
        _picture.SetSprite(charData?.IconName);
        _picture.alpha = Boxer != null ? 1 : 0.8f;
        (_locked.active, _chosen.active) = (Boxer == null, targetCharId == _selectedCharID);
        (_leader.active, _defender.active) = (isLeader, isDefender && UICharacterSelectPanel.CanChooseDefender);
    }
}
