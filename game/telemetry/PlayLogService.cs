/*
 * Requests the counters of the member with the given number and passes the outcome to the
 * callback, whose list may be null.
 */
namespace Game.Telemetry;

/// <summary>Asks what somebody has done so far.</summary>
public sealed class PlayLogService : ServiceBase
{
    public delegate void OnGetPlayLogAll(QuorinsResult result, List<PlayLog>? logs);

    public static void GetPlayLogAll(long memberIdx, OnGetPlayLogAll result) =>
        Ask<List<PlayLog>>(ZRServiceAddress.url_requestPlayRecord, Body(("TARGET_MEMBER_IDX", memberIdx)), "PLAY_RECORD", (end, logs) => result(end, logs));
}
