namespace Game.Features.Matches.Master;

/// <summary>What the league gives everybody besides the conditions of the season.</summary>
public sealed class UIMasterLeagueExtraForceToolTip : SceneComponent
{
    /// <summary>The bonuses of this league.</summary>
    const int ForceGroup = 1;

    /// <summary>As many as the league has bonuses.</summary>
    public UIMasterLeagueExtraForceListItem[] _extraForceListItems = [];

    public void InitExtraForceListInfo() =>
        _extraForceListItems.Fill(GameModeExtraForceTable.Instance.GetGameModeExtraForceDataList(ForceGroup) ?? [], (row, force) => row.SetExtraForceListItem(force));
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
