namespace Game.Features.Leagues.Promotion;

/// <summary>While a match of a series loads: which one it is, and how the series stands.</summary>
public sealed class UILeagueUpMatchLoadingPanel : UIInGameLoadingPanel
{
    public UILabelHelper _title = null!;
    public UILabel _PlayerWinCount = null!, _EnemyWinCount = null!;

    /// <summary>The tier that is fought for.</summary>
    public UISprite _leagueIcon = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        var series = LeagueUpManager.Instance;
        _title.DoRefresh([series.CUR_ROUND]);
        (_PlayerWinCount.text, _EnemyWinCount.text) = ($"{series.PLAYER_WIN_COUNT}", $"{series.ENEMY_WIN_COUNT}");
        _leagueIcon.SetSprite(TierTable.Instance.GetTierData(series.TARGET_DIVISION)?.TierImage);
    }
}
