namespace Game.Features.Leagues.Promotion;

/// <summary>A boxer of the player, with the match for which he is chosen.</summary>
public sealed class UILeagueUpMatchReady_ListItem : SceneComponent
{
    UILeagueUpMatchReady_MyCharList? _owner;
    int _charID;

    public UISprite _icon = null!;
    public SceneObject _roundObject = null!, _selectObject = null!;
    public UILabel _roundText = null!;

    public void Set(int boxerId, UILeagueUpMatchReady_MyCharList owner)
    {
        (_charID, _owner, sceneObject.name) = (boxerId, owner, $"{boxerId}");
        _icon.SetSprite(CharacterTable.Instance.GetSelectableCommonData(boxerId)?.IconName);
        var match = Array.IndexOf(LeagueUpManager.Instance.PlayerCharIdList, boxerId) + 1;
        _roundObject.active = match > 0;
        _roundText.text = $"{match}";
        _selectObject.active = boxerId == owner.SelectedCharId;
    }

    public void OnClick_Select() => _owner?.OnEvent_SelectCharacter(_charID);
}
