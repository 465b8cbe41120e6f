namespace Game.Features.Matches.Master;

/// <summary>The points of the league and its coins that a match brought, when it was won, and who went down how often.</summary>
public sealed class UIMasterLeagueMatchResult : SceneComponent
{
    public SceneObject _pointRoot = null!, _coinRoot = null!;
    public UILabel _pointValue = null!, _coinValue = null!;
    public SceneObject _timeRoot = null!, _downRoot = null!;
    public UILabel _labelGameRound = null!, _labelGameTime = null!, _labelDownCount = null!;

    /// <param name="record">None after matches of other kinds.</param>
    public void Set(int point, int coin, MasterLeagueMatchResultAnalytics? record)
    {
        (_pointRoot.active, _coinRoot.active) = (point > 0, coin > 0);
        (_pointValue.text, _coinValue.text) = ($"+{point:N0}", $"+{coin:N0}");
        (_timeRoot.active, _downRoot.active) = (record is { isPlayerWin: true }, record != null);
        if (record == null)
            return;

        var second = Math.Max(0, record.play_second - (int)(MatchRules.Of(MatchType.MASTER_LEAGUE).seconds * (record.play_round - 1)));
        _labelGameRound.SetTextWithId("Scene_MasterResult_Round", [record.play_round]);
        _labelGameTime.text = $"{second / 60}:{second % 60:00}";
        _labelDownCount.text = $"{GameManager.enemy?.gameResultAttribute.GetTotalDownCount() ?? 0} : {record.pc_down_count}";
    }
}
