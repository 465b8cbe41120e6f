namespace Game.Features.Matches.Rival;

/// <summary>A boxer before a cycle. A lock says that he is not hired yet.</summary>
public sealed class UIRivalGameCharacterListItem : SceneComponent
{
    int _myCharacterID;
    Action<int>? _onClick;

    public UISprite _image = null!;
    public UILabel _name = null!, _power = null!;
    public SceneObject _select = null!, _lock = null!;

    public void Set(int targetCharacterID, SelectableCharacterCommonData data, Action<int> onClick)
    {
        (_myCharacterID, _onClick) = (data.CharacterID, onClick);
        var isLocked = AccountDataManager.UserData?.GetCharacterData(_myCharacterID) == null;
        _image.SetSprite(data.IconName);
        _name.text = StringTable.Instance.GetItem($"Common_FACE_Name_{_myCharacterID}");
        _power.text = isLocked ? "" : $"{UILeagueUpMatchReady_CharDetailInfo.PowerOf(_myCharacterID):N0}";
        (_lock.active, _select.active) = (isLocked, _myCharacterID == targetCharacterID);
    }

    public void OnClickSelectCharacter() => _onClick?.Invoke(_myCharacterID);
}
