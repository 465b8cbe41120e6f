namespace Game.Match.Result;

public partial class UIMatchResult
{
    /// <summary>Where star points are at stake.</summary>
    public SceneObject rewardScore = null!;
    public UILabel _TrophyPointDeltaLabel = null!, placeLabel = null!, whyLabel = null!;

    /// <summary>On days on which victories bring more and defeats cost less.</summary>
    public UILabel starScaleLabel = null!;

    /// <summary>All that he has, as it was before the match and then as it is.</summary>
    public UIScoringNaturalNumber scoringTrophy = null!;

    /// <summary>A greater change is counted longer, but nobody waits for it.</summary>
    public float _TrophyScoringPerSec = 100, _TrophyScoringDurationMax = 1;

    static long _TrophyPointResult => AccountDataManager.UserData?.LeaderScore ?? 0;

    void StarUI()
    {
        rewardScore.active = placeLabel.sceneObject.active = _TrophyPointDelta != 0 || Parts.HasFlag(ResultParts.StarPoints);
        if (!rewardScore.active)
        {
            whyLabel.text = Parts.HasFlag(ResultParts.Experience) ? base.note : "";
            return;
        }

        _TrophyPointDeltaLabel.text = GetTrophyDeltaString(_TrophyPointDelta);
        var scale = StarPointRules.Event;
        starScaleLabel.text = scale == null || _TrophyPointDelta == 0 ? "" : _TrophyPointDelta > 0
            ? Text("Scene_MatchResultPanel_StarPointMultiplier_Win", scale.WinScale) : Text("Scene_MatchResultPanel_StarPointMultiplier_Lose", scale.LoseScale);
        scoringTrophy.Init(_TrophyPointResult - _TrophyPointDelta);
        whyLabel.text = StarPointRules.Explain(_TrophyPointResult - _TrophyPointDelta, _TrophyPointDelta, GameManager.searchedPlayerData);

        var league = DivisionLeagueManager.instance;
        var (before, now) = (league.myPrevRanking, league.curRanking?.MyRank ?? 0);
        placeLabel.text = now == 0 ? ""
            : before > 0 && before != now ? Text("Scene_MatchResult_NewPlace", Place(before), Place(now))
            : Text("Scene_League_Place", Place(now), league.curRanking!.Count);

        static string? Place(int rank) => StringTable.Instance.GetRankingString($"{rank}");
    }

    static string GetTrophyDeltaString(int delta) =>
        Text(delta < 0 ? "Scene_ChallengerMatchResult_AcquiredTrophy_Minus" : "Scene_ChallengerMatchResult_AcquiredTrophy_Plus", Math.Abs(delta));

    void ScoringTrophyPoint()
    {
        if (rewardScore.active)
            scoringTrophy.Play(_TrophyPointResult, Math.Min(Math.Abs(_TrophyPointDelta) / _TrophyScoringPerSec, duration > 0 ? _TrophyScoringDurationMax : 0));
    }
}
