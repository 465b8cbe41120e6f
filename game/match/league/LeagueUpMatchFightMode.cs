namespace Game.Match.League;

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

    protected override void RequestGameResult() => Series.Send_LeagueUpMatchResult((result, worth, it) =>
    {
        if (!result.isSuccess)
        {
            OnRequestGameResultError(result);
            return;
        }

        it.Add(UIMatchResult.SetMatchResultData, worth);
        ShowResult(it);
    });
}

/// <summary>The player chooses a boxer for each match of the series. Only giving up leads back.</summary>
[Mode(GameType.LeagueUpMatchReadyMode)]
public sealed class LeagueUpMatchReadyMode : MatchWaitMode
{
    public override bool Back()
    {
        UILeagueUpMatchQuitGuidePopup.Show();
        return true;
    }
}

/// <summary>After one match of the series.</summary>
[Mode(GameType.LeagueUpMatchEachResultMode)]
public sealed class LeagueUpMatchEachResultMode : GameResultMode
{
    /// <summary>Another match may follow at once.</summary>
    public override void OnLeaveMode()
    {
        base.OnLeaveMode();
        GameManager.searchedPlayerData = LeagueUpManager.Instance.OpponentOf(LeagueUpManager.Instance.Round);
    }

    /// <summary>The panel knows whether another match follows.</summary>
    public override void Next()
    {
    }
}

/// <summary>The series is decided.</summary>
[Mode(GameType.LeagueUpMatchTotalResultMode)]
public sealed class LeagueUpMatchTotalResultMode() : GameMode(GameType.LeagueUpMatchTotalResultMode)
{
    public override bool showToastOnEnterMode => false;

    public override bool Back() => true;

    public override string GetBackgroundName(GameSceneData? scene) =>
        TierTable.Instance.GetTierData(LeagueUpManager.Instance.TARGET_DIVISION) is { BackGround.Length: > 0 } tier ? tier.BackGround : base.GetBackgroundName(scene);
}
