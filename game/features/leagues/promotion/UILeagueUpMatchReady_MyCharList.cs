namespace Game.Features.Leagues.Promotion;

/// <summary>The player's boxers, the strongest first. A click chooses one for the match that shows.</summary>
public sealed class UILeagueUpMatchReady_MyCharList : SceneComponent
{
    UILeagueUpMatchReadyPanel? _owner;
    List<int> _ownedCharIds = [];

    public UIRecyclingScrollView _scrollView = null!;

    [Runtime] public int SelectedCharId { get; private set; }

    /// <summary>The strongest who fights no match of the series.</summary>
    public int FreeCharId => _ownedCharIds.Find(id => !LeagueUpManager.Instance.PlayerCharIdList.Contains(id));

    public void Init(UILeagueUpMatchReadyPanel owner) =>
        (_owner, _ownedCharIds) = (owner, [.. (AccountDataManager.UserData?.CharacterIDList ?? []).OrderByDescending(UILeagueUpMatchReady_CharDetailInfo.PowerOf)]);

    public void OnEvent_SelectCharacter(int charID) => _owner?.Choose(charID);

    public void Refresh(int charID)
    {
        SelectedCharId = charID;
        _scrollView.Initialization(_ownedCharIds.Count, (item, index) => item.GetComponent<UILeagueUpMatchReady_ListItem>()?.Set(_ownedCharIds[index], this));
    }
}
