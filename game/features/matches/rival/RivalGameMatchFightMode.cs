namespace Game.Features.Matches.Rival;

/// <summary>A match of the rival league. The player's boxer fights as he was when the cycle began.</summary>
[Mode(GameType.RivalGameMatchFightMode)]
public sealed class RivalGameMatchFightMode : PvPFightMode
{
    static RivalLeagueManager League => RivalLeagueManager.Instance;

    public override MatchType matchType => MatchType.RIVAL_LEAGUE;

    public override bool showsFilms => false;

    public override GameSceneType resultScene => GameSceneType.RivalGameMatchResult;

    public override GameSceneType[] home => [GameSceneType.RivalGameTargetSelect, GameSceneType.RivalLeagueMemberList];

    public override string? closedProfile => League.TargetCharacterAIPlayerData is PublicCharacterAIPlayerData ? "RivalLeague" : null;

    public override (BasePlayerData? owner, int boxerId) GetCorner(bool isPlayer) => (isPlayer ? League.MyPlayerData : League.TargetCharacterAIPlayerData, 0);

    /// <summary>The ring of the player's grade.</summary>
    public override string GetBackgroundName(GameSceneData? scene) => League.MyGradeData is { MatchRingName.Length: > 0 } grade ? grade.MatchRingName : base.GetBackgroundName(scene);

    /// <summary>People of the tables have minds of their own.</summary>
    public override int GetAiId(Character boxer) => GameManager.IsPlayer(boxer) ? 0
        : League.TargetCharacterAIPlayerData is PublicCharacterAIPlayerData { AI_ID: > 0 and var own } ? own
        : League.CurrentTargetDataViewModel is { AiLvHandle: > 0 and var mind } ? mind : base.GetAiId(boxer);

    protected override void RequestGameResult() => League.SendRivalMatchResult((result, rank, worth, score) =>
    {
        if (result.isSuccess)
            PrepareGameResult(new()
            {
                { UIRivalGameMatchResultPanel.INTENT_KEY_IS_WIN, GameManager.isPlayerWin }, { UIRivalGameMatchResultPanel.INTENT_KEY_LAST_RANK, rank },
                { UIRivalGameMatchResultPanel.INTENT_KEY_SCORE_DATA, score }, { UIMatchResult.SetMatchResultData, worth },
            });
        else
            OnRequestGameResultError(result);
    });
}

/// <summary>What the match was worth. The league shows that on a stage of its own.</summary>
[Mode(GameType.RivalGameMatchResultMode)]
public sealed class RivalGameMatchResultMode : GameResultMode
{
    public override bool isShowPlayer => false;

    public override bool isShowEnemy => false;

    public override string GetBackgroundName(GameSceneData? scene) => scene?.backgroundName ?? "";

    /// <summary>The panel leads on.</summary>
    public override void Next()
    {
    }
}
