namespace Game.Features.Matches.Master;

/// <summary>What the league gives everybody besides the conditions of the season.</summary>
public sealed class UIMasterLeagueExtraForceToolTip : SceneComponent
{
    /// <summary>As many as the league has bonuses.</summary>
    public UIMasterLeagueExtraForceListItem[] _extraForceListItems = [];

    public void InitExtraForceListInfo()
    {
        var forces = GameModeExtraForceTable.Instance.GetGameModeExtraForceDataList(1) ?? [];
        for (var i = 0; i < _extraForceListItems.Length; i++)
        {
            _extraForceListItems[i].sceneObject.active = i < forces.Count;
            if (i < forces.Count)
                _extraForceListItems[i].SetExtraForceListItem(forces[i]);
        }
    }
}

/// <summary>One of them.</summary>
public sealed class UIMasterLeagueExtraForceListItem : SceneComponent
{
    public UILabel _desc = null!;
    public UISprite _descImage = null!;

    public void SetExtraForceListItem(GameModeExtraForceData row)
    {
        _desc.SetTextWithId(row.ExpressGroupNumDesc);
        _descImage.SetSprite(row.ExpressGroupNumDescImg);
    }
}
