using System.Text;

namespace Server.Features.Matches.Replay;

/// <summary>Records of matches. Whoever fought may watch them for a week, and report what looks like cheating.</summary>
public sealed class Replays : IFeature
{
    const int ReportsInADay = 3;
    const string Reports = "reports";

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_reportCrackUser, Report);
        table.On(ZRServiceAddress.url_requestReplayData, Fetch);
    }

    public void AddGameData(Request request) => request.Account.Change<ProfileData>().CrackerReportCount = LeftOf(request.Account);

    static byte LeftOf(Account account) => (byte)Math.Max(0, ReportsInADay - account.CountOf(Reports, Period.Day));

    /// <summary>Each match once. Nobody is judged by a program: the report only says that somebody should look.</summary>
    static void Report(Request request)
    {
        var match = request.Account.Change<ChallengeLog>().Find(request.Get<long>("MATCH_ID"));
        request.Require(match is { IS_REPORTED: false } && match.TARGET_MEMBER_IDX == request.Get<long>("ENEMY_MEMBER_IDX"), "There is no such match to report");
        request.Require(LeftOf(request.Account) > 0, "There are no reports left today", ExceptionCodes.ENOUGH_TODAY);
        match!.IS_REPORTED = true;
        request.Account.Count(Reports, Period.Day);
        request.Account.Change<ProfileData>().CrackerReportCount = LeftOf(request.Account);
        request.Tell("REMAIN_COUNT", LeftOf(request.Account));
    }

    /// <summary>A tape by the number of its match.</summary>
    static void Fetch(Request request)
    {
        var match = request.Account.Get<ChallengeLog>().Find(request.Get<long>("MATCH_ID"));
        request.Require(match is { Replay_Url.Length: > 0 } && request.Accounts.Documents.Get(match.Replay_Url) != null, "There is no such record");
        request.Tell("REPLAY_VIDEO", JsonMapper.ToObject<ReplayVideo>(Encoding.UTF8.GetString(request.Accounts.Documents.Get(match!.Replay_Url)!)));
    }
}

/// <summary>What every kind of match does with the record that comes with its result.</summary>
public static class ReplayKeeping
{
    /// <summary>A record is never that long.</summary>
    const int MostLetters = 600_000;

    static readonly string[] _keys = ["NEW_REPLAY_DATA", "REPLAY_VIDEO_TAPE"];

    /// <summary>Where the numbers of a match stand.</summary>
    static readonly string[] _numbers = ["MATCH_ANALYTICS", "RIVALMATCH_RESULT", "MASTERLEAGUEMATCH_RESULT", "KOUT_RESULT", "CLANMATCH_RESULT"];

    /// <summary>Keeps the record that came beside the numbers of a match, and answers its id; empty when none came.</summary>
    public static string KeepReplay(this Request request)
    {
        foreach (var numbers in _numbers.Select(name => request.Body[name]).OfType<JsonData>())
        {
            foreach (var key in _keys)
            {
                if (numbers is { Type: JsonType.Object } && numbers[key] is { Type: JsonType.Object } record && record.ToJson() is { Length: < MostLetters } text && CanPlay(key, text))
                    return request.Accounts.KeepReplay(text, request.Account.MemberIdx);
            }
        }
        return "";
    }

    /// <summary>Others will watch it.</summary>
    static bool CanPlay(string key, string text)
    {
        try
        {
            return key == _keys[0] ? NewReplayData.LoadReplayJson(text)?.Validate() == true : ReplayVideo.LoadReplayJson(text)?.Validate() == true;
        }
        catch (Exception fault) when (fault is JsonException or FormatException or InvalidCastException or ArgumentException)
        {
            return false;
        }
    }

    /// <summary>The player finds the match among his own, and can watch it.</summary>
    /// <param name="points">Star points that it brought or cost.</param>
    /// <param name="gold">Taken from the opponent.</param>
    public static void Log(this Request request, MatchAnalytics record, eModeType kind, Account opponent, int points = 0, long gold = 0) =>
        request.Log(record.isPlayerWin, record.PlayedRoundTime, kind, opponent, points, gold);

    /// <inheritdoc cref="Log(Request, MatchAnalytics, eModeType, Account, int, long)"/>
    /// <param name="seconds">Of its rounds.</param>
    public static void Log(this Request request, bool isWon, int seconds, eModeType kind, Account opponent, int points = 0, long gold = 0)
    {
        var match = new MatchLogItem { MODE_TYPE = kind, WIN = isWon, LEADER_SCORE = (short)points, LOOTED_GOLD = (int)gold, PLAYED_ROUND_TIME = (short)seconds };
        request.Log(match, opponent.AsPerson());
        Defence.Meet(opponent, request.Account, match);
    }

    /// <summary>
    /// The player hears of it at once, as he may open his log before the next login. It has the date of its beginning: nobody who fights over midnight has
    /// met his opponent on the new day.
    /// </summary>
    public static void Log(this Request request, MatchLogItem match, Person opponent)
    {
        (match.MATCH_TYPE, match.Replay_Url) = (eMatchType.ATTACK_MATCH, request.KeepReplay());
        request.Account.Change<ChallengeLog>().Add(match, opponent, request.Account.Get<RunningMatch>().Start);
        request.Tell("OWN_MATCH_LOG", request.WithReplays([match])[0]);
    }

    /// <inheritdoc cref="Documents.Put"/>
    public static string KeepReplay(this AccountStore accounts, string text, long sender = 0) =>
        accounts.Documents.Put(text, (int)ConstantTable.Instance.Get(ConstantsType.Replay_RecordDuration), sender);

    /// <summary>Where the client finds it; empty without one.</summary>
    public static string ReplayUrl(this Request request, string id) => id.Length > 0 ? request.Url(id) : "";

    /// <summary>A log as it is sent: with addresses in place of ids, and the shields that others have now.</summary>
    public static List<MatchLogItem> WithReplays(this Request request, IEnumerable<MatchLogItem> matches) => [.. matches.Select(match =>
    {
        var sent = match.WithReplay(request.ReplayUrl(match.Replay_Url));
        sent.SuperProtectDate = request.Accounts.ShieldOf(match.TARGET_MEMBER_IDX);
        return sent;
    })];
}
