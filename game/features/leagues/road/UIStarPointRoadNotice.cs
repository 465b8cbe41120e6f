namespace Game.Features.Leagues.Road;

/// <summary>Says what the next star points lead to, and goes by itself.</summary>
public sealed class UIStarPointRoadNotice : SceneComponent
{
    /// <summary>The next tier, the next gift, or the first place of the group.</summary>
    public enum eState { None = -1, A, B, C, Max }

    /// <summary>When it goes, also while the player is elsewhere.</summary>
    double _end;

    /// <summary>One for each state, with a place for the points that are missing.</summary>
    public string[] noticeTextKeys = [];
    public UILabelHelper _text = null!;

    public void SetData()
    {
        var (road, score) = (StarPointRoadManager.instance, StarPointRoadManager.CurrentStarPointScore);
        var (next, first) = (road.GetNextSpotData(checkCanReward: true), DivisionLeagueManager.instance.curRanking?[0]);
        var (state, gap) = next switch
        {
            // No star points lead on from here.
            _ when LeagueUpManager.IsAtEnd => (eState.None, 0),
            { leagueInfoID: > 0 } => (eState.A, next.SpotStarpoint - score),
            not null => (eState.B, next.SpotStarpoint - score),
            null when road.LastSpotStarpointScore <= score && first != null && first.MEMBER_IDX != GameService.memberIdx => (eState.C, first.SCORE - score),
            null => (eState.None, 0),
        };
        sceneObject.active = state != eState.None;
        if (sceneObject.active)
            SetText(state, gap);
    }

    public void SetText(eState state, long gap)
    {
        _text.SetTextWithId(noticeTextKeys[(int)state], [gap]);
        _end = Clock.time + ConstantTable.Instance[ConstantsType.NextStarpointGuideAutoCloseTime];
    }

    protected override void EachFrame()
    {
        if (Clock.time >= _end)
            sceneObject.active = false;
    }
}
