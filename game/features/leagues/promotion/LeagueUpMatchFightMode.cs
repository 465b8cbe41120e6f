namespace Game.Features.Leagues.Promotion;

/// <summary>A match of the series that leads into a higher tier. For everybody else it is one of the league.</summary>
[Mode(GameType.LeagueUpMatchFightMode), WaitsIn(GameType.LeagueUpMatchReadyMode)]
public sealed class LeagueUpMatchFightMode : PvPFightMode
{
    static LeagueUpManager Series => LeagueUpManager.Instance;

    public override MatchType matchType => MatchType.CHALLENGER;

    public override bool hasSparring => false;

    public override GameSceneType resultScene => GameSceneType.LeagueUpMatchEachResult;

    protected override GamePlayData? habits => Series.EnemyGamePlayData;

    protected override long starPoints => Series.STAR_POINT_BACKUP;

    /// <summary>The player's boxer is another one in each match.</summary>
    public override (BasePlayerData? owner, int boxerId) GetCorner(bool isPlayer) =>
        isPlayer ? (AccountDataManager.UserData, Math.Max(0, Series.BoxerOf(Series.Round))) : (Series.OpponentOf(Series.Round), 0);

    /// <summary>The hall of the tier that is fought for.</summary>
    public override string GetBackgroundName(GameSceneData? scene) =>
        TierTable.Instance.GetTierData(Series.TARGET_DIVISION) is { BackGround.Length: > 0 } tier ? tier.BackGround : base.GetBackgroundName(scene);

    public override void RequestGameStart(Action<QuorinsResult> onEnd) => Series.Send_LeagueUpMatchStart(onEnd);

    /// <summary>The server has refused the result, and knows better how the series goes on.</summary>
    public override void EndGameOnError()
    {
        Series.Forget();
        base.EndGameOnError();
    }

    protected override void RequestGameResult() => Series.Send_LeagueUpMatchResult((result, worth, it) =>
    {
        if (!result.isSuccess)
        {
            OnRequestGameResultError(result);
            return;
        }

        it.Add(UIMatchResult.SetMatchResultData, worth);
        PrepareGameResult(it);
    });
}
