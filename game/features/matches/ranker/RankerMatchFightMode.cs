namespace Game.Features.Matches.Ranker;

/// <summary>A match against somebody whom the player chose from his group.</summary>
[Mode(GameType.RankerMatchFightMode), WaitsIn(GameType.RankerMatchWaitMode)]
public sealed class RankerMatchFightMode : PvPFightMode
{
    /// <summary>Whoever looks at other matches meanwhile still finds him in the room.</summary>
    BasePlayerData? _opponent;

    public override MatchType matchType => MatchType.RANKER;

    public override string preview => "Ranker";

    public override string resultTitle => "Scene_RankerMatchResult_Title";

    public override GameSceneType resultScene => GameSceneType.GameResultLeague;

    public override int cost => Constants.instance.RankerMatchRequireAp;

    public override bool breaksShield => true;

    public override bool hasSparring => false;

    public override ResultParts parts => base.parts | ResultParts.StarPoints;

    public override GameSceneType[] home => [GameSceneType.LeaderBoardMode];

    /// <summary>Into the room with a ranker, or a word about why not.</summary>
    /// <param name="refused">His row in the group says now why he can't be challenged.</param>
    public static void Challenge(long member, Action? refused = null) => RankerMatchService.PickUser(member, (result, ranker) =>
    {
        if (ranker == null)
        {
            TellWhyNot(result, member, refused);
            return;
        }

        if (GameManager.FindModeByType(GameType.RankerMatchFightMode) is not RankerMatchFightMode match)
            return;
        match._opponent = ranker;
        OpenRoom(GameType.RankerMatchWaitMode);
    });

    public override (BasePlayerData? owner, int boxerId) GetCorner(bool isPlayer) => isPlayer ? base.GetCorner(true) : (_opponent, 0);

    public override void RequestGameStart(Action<QuorinsResult> onEnd) => RankerMatchService.RequestGameStart(result => onEnd(result));

    public override void OnStartRefused(QuorinsResult result)
    {
        if (result.Equals(ExceptionCodes.MATCH_LEAGUE_RESET))
            DivisionLeagueManager.ShowWeekChangePopup();
        else
            TellWhyNot(result, _opponent?.MemberIDX ?? 0);
    }

    protected override void RequestGameResult() => RankerMatchService.RequestGameResult(aiID, OnResult);

    /// <summary>His row in the group says it from now on, too.</summary>
    static void TellWhyNot(QuorinsResult result, long member, Action? refused = null)
    {
        DivisionLeagueManager.instance.GetDivisionRankingProfileData(member, refused);
        if (result.refusal is ExceptionCodes.MATCH_LOGIN_USER or ExceptionCodes.MATCH_NOT_ENOUGH_RANKER_POINT or ExceptionCodes.RANKER_MATCH_NOT_ENOUGH_LEADER_SCORE
            or ExceptionCodes.MATCH_ALREADY_FIGHT_USER or ExceptionCodes.RANKER_MATCH_PROTECTION)
            UIPopupShortcut.CanNotStartRankerMatchPopup(result.errorCode);
        else
            UIPopupShortcut.CreateServerRequestFailed(result);
    }
}
