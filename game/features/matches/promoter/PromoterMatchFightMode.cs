namespace Game.Features.Matches.Promoter;

/// <summary>The match on the promoter's bill. It has no waiting room: the bill leads straight to the ring.</summary>
[Mode(GameType.PromoterMatchFightMode)]
public sealed class PromoterMatchFightMode : PvPFightMode
{
    /// <summary>Goes with the mode: a restart ends all questions, and nobody hears of it.</summary>
    bool _isAsking;

    public override MatchType matchType => MatchType.PROMOTER;

    public override bool hasSparring => false;

    public override ResultParts parts => ResultParts.None;

    /// <summary>Whose the purse is, and when there will be another one.</summary>
    public override string resultNote => StringTable.Instance.Format(GameManager.isPlayerWin ? "PromoterMatch_Won" : "PromoterMatch_Lost", GameManager.searchedPlayerData?.Name,
        CommonUtil.GetRemainTime(PromoterMatchManager.instance.matchInfo?.RematchWaitTime ?? default).InTwoUnits()) ?? "";

    public override GameSceneType[] home => [GameSceneType.SelectMatchMode, GameSceneType.Menu];

    /// <summary>Asks for the match, and goes to the ring.</summary>
    public static void Enter()
    {
        if (GameManager.FindModeByType(GameType.PromoterMatchFightMode) is not PromoterMatchFightMode { _isAsking: false } match)
            return;

        match._isAsking = true;
        match.RequestGameStart(result =>
        {
            match._isAsking = false;
            if (!result.isSuccess)
            {
                match.OnStartRefused(result);
                return;
            }

            var opponent = PromoterMatchManager.instance.OpponentData!;
            (GameManager.match, GameManager.searchedPlayerData) = (match, opponent);
            new CharacterApplyDataBuilder().SetPlayerData(opponent, 0).Build(GameManager.enemy);
            match.Begin();
        });
    }

    public override void RequestGameStart(Action<QuorinsResult> onEnd) => PromoterMatchService.RequestMatchStart(onEnd);

    protected override void RequestGameResult() => PromoterMatchService.RequestMatchResult(aiID, (result, rewards) =>
    {
        if (result.isSuccess)
            PrepareGameResult(null, rewards: [.. rewards ?? []]);
        else
            OnRequestGameResultError(result);
    });
}
