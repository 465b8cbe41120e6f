namespace Game.Features.Matches.Master;

/// <summary>A boxer, and in which teams of the player he is. A lock says that he is not hired yet.</summary>
public sealed class UIMasterLeagueCharacterSelectListItem : SceneComponent
{
    int _characterID;
    Action<int>? _onClick;

    public UISprite _image = null!;
    public UILabel _name = null!, _power = null!;
    public SceneObject _select = null!, _lock = null!, _attack = null!, _defence = null!;

    public void Set(SelectableCharacterCommonData data, int selected, Action<int> onClick)
    {
        (_characterID, _onClick) = (data.CharacterID, onClick);
        var isLocked = AccountDataManager.UserData?.GetCharacterData(_characterID) == null;
        _image.SetSprite(data.IconName);
        _name.text = StringTable.Instance.GetItem($"Common_FACE_Name_{_characterID}");
        _power.text = isLocked ? "" : $"{UILeagueUpMatchReady_CharDetailInfo.PowerOf(_characterID):N0}";
        (_select.active, _lock.active) = (_characterID == selected, isLocked);
        (_attack.active, _defence.active) = (MasterLeagueManager.instance.IsTeamCharacter(eTeamType.ATTACK, _characterID),
            MasterLeagueManager.instance.IsTeamCharacter(eTeamType.DEFENCE, _characterID));
    }

    public void OnClickCharacter() => _onClick?.Invoke(_characterID);
}

/// <summary>A place in a team.</summary>
public sealed class UIMasterLeagueTeamUserThumbNail : SceneComponent
{
    public UISprite _characterImage = null!;

    /// <summary>His attack of the day is done.</summary>
    public SceneObject _used = null!;

    public void OnRefresh(eTeamType team, int slotIndex)
    {
        var slot = MasterLeagueManager.instance.GetTeamViewModel(team, slotIndex);
        _characterImage.SetSprite(slot is { IS_SETTED: true } ? CostumeItemTable.Instance.Get(slot.CharacterId)?.iconName : null);
        _characterImage.sceneObject.active = slot is { IS_SETTED: true };
        _used.active = slot is { IS_USED: true };
    }
}
