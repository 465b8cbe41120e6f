/*
 * Runs a match against the opponent chosen on the ladder. EventLeagueManager holds the choice, the
 * price and the progress, and this mode asks it at each use. GetCorner makes the loaded Npc match
 * the choice, and start and result go through the manager to the service.
 */
namespace Game.Features.Matches.Eventleague;

/// <summary>A match on the ladder of the week. Only a knock-out wins it.</summary>
[Mode(GameType.EventFightMode), WaitsIn(GameType.EventWaitMode)]
public sealed class EventFightMode : FightMode
{
    static EventLeagueManager League => EventLeagueManager.instance;

    public override MatchType matchType => MatchType.EVENT;

    public override string preview => "Event";

    public override string? closedProfile => "EventLeague";

    public override int cost => League.currRequireAP;

    public override bool hasSparring => false;

    public override ResultParts parts => ResultParts.Experience;

    /// <summary>Room and ring ask for him; whoever is on his way there has chosen him.</summary>
    public override (BasePlayerData? owner, int boxerId) GetCorner(bool isPlayer)
    {
        if (isPlayer)
            return base.GetCorner(true);
        // Loads only when the choice differs from the loaded opponent, or when none is loaded, so
        // repeated calls do not load him again.
        if (Npc.selected?.Npc_ID != League.selectedNpcId)
            Npc.InitArcadeCharacter(League.selectedNpcId);
        return (Npc.selected, 0);
    }

    public override string recordAgainst =>
        StringTable.Instance.GetItem(League.IsClearNpc(League.selectedNpcId) ? "Scene_ArcadeMatchReady_Beaten" : "Scene_InGameLoading_NeverBeaten");

    /// <summary>They fight where he is at home.</summary>
    public override string GetBackgroundName(GameSceneData? scene) => ArcadeNpcTable.Instance.GetOpponentGroup(League.selectedNpcId)?.StadiumName ?? base.GetBackgroundName(scene);

    /// <summary>
    /// The opponent's value comes from the loaded Npc, so it is 0 until GetCorner or another caller
    /// has loaded one.
    /// </summary>
    public override int GetAiId(Character boxer) => GameManager.IsPlayer(boxer) ? 0 : Npc.selected?.AI_ID ?? 0;

    public override void RequestGameStart(Action<QuorinsResult> onEnd) => League.StartGame(onEnd);

    public override void OnStartRefused(QuorinsResult result)
    {
        // Only a league reset leads to the check of the dates. If the ladder is over, the check
        // shows its own popup and returns false, so the base does not report the refusal as well.
        // ForceBack waits until the new ladder has been fetched.
        if (!result.Equals(ExceptionCodes.MATCH_LEAGUE_RESET) || League.CheckSelectedEventLeague(() => GameManager.ForceBack(null)))
            base.OnStartRefused(result);
    }

    public override void GoHome(Intent it)
    {
        // The base takes over only when Back returns false.
        if (!GameManager.Back(nameof(GameType.EventDifficultySelectMode), it))
            base.GoHome(it);
    }

    /// <summary>
    /// By the time this callback runs, the manager has taken over the new progress, and after a
    /// first victory selectedNpcId may already be the next opponent.
    /// </summary>
    protected override void RequestGameResult() => League.GameResult((result, worth) =>
    {
        if (result.isSuccess)
            PrepareGameResult(worth);
        else
            OnRequestGameResultError(result);
    });
}
