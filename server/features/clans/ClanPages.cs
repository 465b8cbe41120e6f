/*
 * Answers requests that only read clans: it looks one up or sorts through all of them, has it
 * described, and tells the result under the keys of the answer. AddTo ties the addresses to the
 * handlers. The description itself comes from Describe, DescribeFully and DescribeMembers, so
 * pages and lists agree about a clan. The two boards share one method and differ only in the
 * points they count, while the hall picks its heroes from the described members.
 */
namespace Server.Features.Clans;

/// <summary>Shows clans: the player's own, one that he found, and the best ones.</summary>
public sealed class ClanPages : IFeature
{
    /// <summary>Proposed to somebody who looks for a clan, and found at once.</summary>
    const int Proposals = 3, MostFound = 50;

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_getMyClanInfo, request => request.TellClan(request.OwnClan()));
        table.On(ZRServiceAddress.url_requestRefreshClanInfo, request =>
        {
            var clan = request.OwnClan();
            request.Tell("CLAN_INFO", request.Accounts.DescribeFully(clan));
            request.Tell("CLAN_SKILL_INFO_LIST", clan.Skills);
            request.Tell("CLAN_SKILL_SLOT_INFO", clan.SkillSlots);
            // Counts by calendar day, not by the last 24 hours: whoever was last seen at 23:50 is
            // missing ten minutes later. A member who can't be found compares as null and does not
            // count.
            request.Tell("ATTEND_MEMBER_COUNT", clan.Members.Count(member => request.People.Find(member.Number)?.LastSeen.Date == request.Now.Date));
            request.Tell("MATCHING_STATE_INFO", new ClanMatchingStateInfo { ClanIdx = clan.Number, MatchingState = MatchingState.CancelMatching });
        });
        table.On(ZRServiceAddress.url_getClanProfileInfo, request => request.Tell("CLAN_PROFILE_INFO", Profile(request, ClanMembers.FindClan(request))));
        table.On(ZRServiceAddress.url_getClanRecommendList, request => request.Tell("CLAN_LIST", Propose(request)));
        table.On(ZRServiceAddress.url_searchClan, Search);
        table.On(ZRServiceAddress.url_requestClanDetailSearchList, FindAll);
        // This board ranks by the star points the members have now, the next one by what ClanBoard
        // counts.
        table.On(ZRServiceAddress.url_getClanLeaderBoard, request => TellBoard(request, clan => PointsOf(request, clan)));
        table.On(ZRServiceAddress.url_getClanLeaderBoardSeason, request => TellBoard(request, clan => ClanBoard.PointsOf(request.Accounts, clan)));
        table.On(ZRServiceAddress.url_requestClanHub, TellHub);
    }

    /// <summary>Clans of his language that take him at once, and whose members are about as good.</summary>
    static List<ClanInfo> Propose(Request request)
    {
        var (score, language) = (request.Account.Get<ProfileData>().Score, request.Account.Get<LoginKeys>().Language);
        // IsFull stands last because it describes the whole clan to learn its places; the cheap
        // tests spare that work for most clans that don't fit.
        var open = request.Accounts.Clans.All.Where(clan => clan is { AutoJoin: true, IsProposed: true } && clan.Find(request.Account.MemberIdx) == null && clan.JoinCondition <= score
            && !request.Accounts.IsFull(clan)).ToList();
        // Language outweighs strength: a clan of his own language comes first however far its
        // average is from his score. The average is a whole number, so 1000 points among 3 members
        // count as 333. The division relies on a clan having at least one member.
        return [.. open.OrderBy(clan => clan.Language == language ? 0 : 1).ThenBy(clan => Math.Abs(PointsOf(request, clan) / clan.Members.Count - score))
            .Take(Proposals).Select(request.Accounts.DescribeFully)];
    }

    /// <summary>
    /// A number in the request wins over a name. When no clan matches, the answer simply goes
    /// without both keys; it is no refusal.
    /// </summary>
    static void Search(Request request)
    {
        var clan = request.Has("CLAN_IDX") ? request.Accounts.Clans.Find(request.Get<long>("CLAN_IDX")) : request.Accounts.Clans.Named(request.Get<string>("CLAN_NAME"));
        if (clan == null)
            return;
        request.Tell("CLAN_INFO", request.Accounts.DescribeFully(clan));
        request.Tell("CLAN_MEMBER_LIST", request.Accounts.DescribeMembers(clan));
    }

    /// <summary>
    /// JOIN_TYPE only narrows: when set, clans that take nobody at once drop out, otherwise both
    /// sorts stay. A null language means that any will do. The largest clans come first, and the
    /// list is cut before describing, so at most 50 are described in full.
    /// </summary>
    static void FindAll(Request request)
    {
        var (least, most, language) = (request.Int("MINIMUM_SCORE"), request.Int("MAXIMUM_SCORE"), request.Get("USE_LANGUAGE_CONDITION", false) ? request.Get<string>("LANGUAGE") : null);
        request.Tell("CLAN_LIST", request.Accounts.Clans.All
            .Where(clan => clan.IsListed && (clan.AutoJoin || !request.Get("JOIN_TYPE", false)) && clan.JoinCondition >= least && clan.JoinCondition <= most
                && (language == null || clan.Language == language))
            .OrderByDescending(clan => clan.Members.Count).Take(MostFound).Select(request.Accounts.DescribeFully).ToList());
    }

    /// <summary>
    /// Points and rank are taken from the full description, but face, country and greeting from the
    /// master himself. If he can't be found they are empty texts, not null.
    /// </summary>
    static ClanProfileInfo Profile(Request request, Clan clan)
    {
        var (info, master) = (request.Accounts.DescribeFully(clan), request.People.Find(clan.Master.Number));
        return new()
        {
            ClanIdx = info.ClanIdx, ClanName = info.Name, Notice = info.Notice, Level = info.Level, SymbolMarkId = info.SymbolMarkId, MemberCount = info.MemberCount,
            ClanMatchState = info.ClanMatchState, ClanPoint = info.ClanPoint, ClanRank = info.ClanRank, MasterMemberIdx = info.MasterMemberIdx, MasterMemberName = info.MasterMembmerName,
            MasterMemberThumbnailUrl = master?.Picture ?? "", MasterMemberCountry = master?.Country ?? "", MasterIntroduction = master?.Greeting ?? "",
        };
    }

    /// <summary>Star points of all members.</summary>
    static long PointsOf(Request request, Clan clan) => clan.Members.Sum(member => request.People.Find(member.Number)?.StarPoints ?? 0);

    /// <summary>
    /// All clans are counted and sorted before the page is cut out, because a rank depends on the
    /// clans of earlier pages too. Pages count from 1: page 3 with 20 rows skips 40 clans.
    /// </summary>
    static void TellBoard(Request request, Func<Clan, long> points)
    {
        var (page, rows) = (request.Int("PAGE_NUMBER", 1, 1000), request.Int("ROWS_PER_PAGE", 1, 200));
        var all = request.Accounts.Clans.All.Select(clan => (Clan: clan, Points: points(clan))).OrderByDescending(one => one.Points).ToList();
        request.Tell("CLAN_LIST", all.Skip((page - 1) * rows).Take(rows).Select(one =>
        {
            // Equal points share a rank, since the search stops at the first clan with as many:
            // 500, 300, 300, 100 become 1, 2, 2, 4. This needs the list sorted. A clan without
            // points has rank 0. The plain description is enough, as points and rank are replaced
            // here.
            var info = request.Accounts.Describe(one.Clan);
            (info.ClanPoint, info.ClanRank) = (one.Points, one.Points > 0 ? 1 + all.FindIndex(other => other.Points == one.Points) : 0);
            return info;
        }).ToList());
    }

    /// <summary>The hall shows the master, and the best of the clan as they look today.</summary>
    static void TellHub(Request request)
    {
        var clan = request.OwnClan();
        var members = request.Accounts.DescribeMembers(clan);
        foreach (var (key, worth) in new (string, Func<ClanMemberInfo, long>)[]
        {
            ("CLAN_MASTER", member => member.Position), ("STARPOINT_MASTER", member => member.SCORE),
            ("CLAN_BATTLE_MVP", member => member.clan_point), ("DONATE_MASTER", member => member.DONATION_POINT),
        })
        {
            // Among equals the first in the list wins. Nobody is honoured for zero: if no member
            // has given anything, DONATE_MASTER is told as null, as it is for a clan without
            // described members.
            var best = members.MaxBy(worth);
            request.Tell(key, best != null && worth(best) > 0 ? Shown(request, best) : null);
        }

        // Parts of the server that know more about clans add their own to the hall, after the
        // heroes.
        foreach (var part in request.Accounts.Parts.OfType<IClanPart>())
            part.AddToHub(request, clan);
    }

    /// <summary>
    /// Null if the account can't be found or has no main boxer, for then there is nobody to show.
    /// </summary>
    static MatchUserProfileHub? Shown(Request request, ClanMemberInfo member)
    {
        if (request.Accounts.Find(member.MemberIdx) is not { } account || account.Get<Boxers>().Main == null)
            return null;

        // The three numbers are put in from the member's description, so the hall shows the same
        // values by which he was chosen.
        var profile = account.ToOpponent<MatchUserProfileHub>();
        (profile.Starpoint, profile.Donation_point, profile.Battlepoint) = ((int)member.SCORE, member.DONATION_POINT, member.clan_point);
        profile.ProfileImgUrl = member.ThumbnailUrl;
        return profile;
    }
}
