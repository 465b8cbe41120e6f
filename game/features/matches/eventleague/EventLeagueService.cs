/*
 * Sends the requests of the ladder: fetching it, reading the progress, starting a match and
 * reporting its result. Each method packs its numbers into a body where it has some, and turns
 * nodes of the answer into objects for the callback. Nothing is stored here; EventLeagueManager
 * keeps what comes back.
 */
namespace Game.Features.Matches.Eventleague;

/// <summary>Requests about the ladder of the week.</summary>
public sealed class EventLeagueService : ServiceBase
{
    /// <summary>
    /// A null league means the answer held none; progress is then still a list, perhaps empty.
    /// </summary>
    public delegate void OnGetEventLeague(EventLeague? league, List<EventLeagueProgress> progress);

    /// <summary>
    /// Unlike above, progress can be null here.
    /// </summary>
    public delegate void OnGetEventLeagueProgress(QuorinsResult result, List<EventLeagueProgress>? progress);

    /// <summary>
    /// Without EVENT_LEAGUE_INFO the league is null, whatever the other nodes hold; missing lists
    /// become empty ones. The result is not passed on, so the caller knows a missing ladder only by
    /// the null.
    /// </summary>
    public static void GetEventLeague(OnGetEventLeague onResult) => Ask(ZRServiceAddress.url_requestEventLeague, null, (_, answer) => onResult(
        answer.ToObject<EventLeagueInfo>("EVENT_LEAGUE_INFO") is { } league
            ? new(league, answer.ToObject<List<EventLeagueDifficultyInfo>>("EVENT_LEAGUE_DIFFICULTY_INFO") ?? [], answer.ToObject<List<EventLeagueNpc>>("EVENT_LEAGUE_NPC") ?? [])
            : null,
        answer.ToObject<List<EventLeagueProgress>>("EVENT_LEAGUE_PROGRESS") ?? []));

    /// <summary>Whom the player has beaten; for developers, since each result tells it too.</summary>
    public static void GetEventLeagueProgress(OnGetEventLeagueProgress onResult) =>
        Ask<List<EventLeagueProgress>>(ZRServiceAddress.url_requestEventLeagueProgress, null, "EVENT_LEAGUE_PROGRESS", (result, progress) => onResult(result, progress));

    /// <summary>Asks for the match, and pays for it.</summary>
    public static void StartGame(int event_id, byte event_dificulty, int event_npc_id, Action<QuorinsResult> onResult) => Do(
        ZRServiceAddress.url_requestEnterEventStart, Body(("EVENT_ID", event_id), ("EVENT_DIFFICULTY", (int)event_dificulty), ("EVENT_NPC_ID", event_npc_id)), onResult, quiet: true);

    /// <summary>Whoever asks tells of a refusal, since the match is over.</summary>
    public static void GameResult(int event_id, byte event_difficulty, int event_npc_id, Action<QuorinsResult, MatchResult?, List<EventLeagueProgress>?> onResult)
    {
        var record = new EventMatchAnalytics { EventID = event_id, EventDifficulty = event_difficulty, EventNpcID = event_npc_id };
        // Fill has to run before ToNode below, or what it puts into the record would not be sent.
        // Without a loaded opponent the level is 0.
        MatchService.Fill(record, Npc.selected?.Level ?? 0);
        // Progress stays null when the answer has none, and EventLeagueManager then keeps its old
        // list. An empty list instead would wipe out what the player has beaten.
        Ask(ZRServiceAddress.url_requestEnterEventResult, Body(("MATCH_ANALYTICS", ToNode(record))),
            (result, answer) => onResult(result, answer == null ? null : MatchService.TakeResult(answer), answer.ToObject<List<EventLeagueProgress>>("EVENT_LEAGUE_PROGRESS")), quiet: true);
    }
}
