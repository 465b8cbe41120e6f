/*
 * Runs paid matches with friends from the pick through start and result to the message. Start
 * notes the time in the friendship and raises the day's count, and GiveBack undoes both. End pays
 * by score and sets MayBoast, which Boast uses up for one letter.
 */
namespace Server.Features.Matches.Social;

/// <summary>Matches with friends that pay coins, once in a while with each of them.</summary>
public sealed class SocialMatches : IFeature, IGivesMatchesBack
{
    public MatchType Kind => MatchType.SOCIAL;

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestSocialMatchPickPlayer, request => request.Tell("PICKED_NPC_DATA", FindFriend(request).Friend.ToOpponent()));
        table.On(ZRServiceAddress.url_requestSocialMatchStart, Start);
        table.On(ZRServiceAddress.url_requestSocialMatchResult, End);
        table.On(ZRServiceAddress.url_requestSocialMatchMessage, Boast);
    }

    /// <summary>The friend need not rest, and the day has its match again.</summary>
    public void GiveBack(Account account, RunningMatch match)
    {
        var book = account.Change<FriendBook>();
        // The default date lies so far back that the rest has long passed. A friendship that has
        // ended is skipped.
        book.With(match.Opponent)?.LastMatch = default;
        // The count is lowered only while it still belongs to the day on which the match began.
        // For a match begun on the 5th that means a reset due on the 6th; a later day's count
        // stays as it is.
        if (book.Today.friend_match_count > 0 && book.Today.next_init_time == match.Start.Date.AddDays(1))
            book.Today.friend_match_count--;
    }

    /// <summary>
    /// Gets the friendship through Change because Start and Boast write to it. A missing friendship
    /// and a missing account are refused alike.
    /// </summary>
    static (Account Friend, Friendship Side) FindFriend(Request request)
    {
        var side = request.Account.Change<FriendBook>().With(request.Get<long>("NPC_MEMBER_IDX"));
        if (side == null || request.Accounts.Find(side.MemberIdx) is not { } friend)
            throw new Refusal(ExceptionCodes.FRIEND_NO_MORE, "The player has no such friend");
        return (friend, side);
    }

    static void Start(Request request)
    {
        var (friend, side) = FindFriend(request);
        // The rest runs from the start of the last match, not its end: with a term of 60 minutes,
        // one begun at 12:00 allows the next from 13:00 on.
        request.Require(side.LastMatch.AddMinutes(ConstantTable.Instance[ConstantsType.SocialMatchTerm]) <= request.Now, "The friend has to rest", ExceptionCodes.MATCH_ALREADY_FIGHT_USER);
        var today = Friends.Today(request);
        request.Require(today.friend_match_count < (int)ConstantTable.Instance[ConstantsType.SocialMatchLimit], "Enough matches with friends were paid today", ExceptionCodes.ENOUGH_TODAY);
        // Comes before the rest and the count are written, so if it throws, neither is touched.
        request.Account.Begin(MatchType.SOCIAL, friend.MemberIdx, (long)ConstantTable.Instance[ConstantsType.SocialMatchRequireAp]);
        side.LastMatch = request.Now;
        today.friend_match_count++;
        Habits.Tell(request, friend);
        request.Tell("LAST_SOCIAL_MATCH_DATE", request.Now);
        request.Tell("SOCIAL_STATUS", today);
    }

    /// <summary>The better the match, the more coins, whoever won.</summary>
    static void End(Request request)
    {
        var record = request.Get<SocialMatchAnalytics>("MATCH_ANALYTICS");
        // Needs only the account, not the friendship, so a match still pays if the two have parted
        // meanwhile.
        var friend = request.Accounts.Find(record.EnemyMemberIdx) ?? throw new Refusal(ExceptionCodes.FRIEND_NOT_FOUND, "There is no such player any more");
        var result = request.Account.End(request, record, MatchType.SOCIAL, record.EnemyMemberIdx, friend.Get<ProfileData>().Level);
        // A highest score of 0 gives a share of 0 instead of a division by zero.
        var share = result.MAX_ACQUISITION_SCORE > 0 ? result.TOTAL_ACQUIRE_SCORE / result.MAX_ACQUISITION_SCORE : 0;
        // Fractions are cut off, so 12.9 pays 12, and even a share of 0 pays 1 coin.
        request.Account.Give(RewardTypes.REWARD_SCOIN, Math.Max(1, (long)(share * ConstantTable.Instance[ConstantsType.SocialMatchFriendPointMaxValue])));
        request.Log(record, eModeType.SOCIAL_MODE, friend);
        request.Account.Change<FriendBook>().With(friend.MemberIdx)?.MayBoast = true;
        request.Tell("MATCH_RESULT", result);
        request.Tell("CHANGE_WEEKIDX", false);
    }

    /// <summary>The friend reads in his letters how it went, once for each match.</summary>
    static void Boast(Request request)
    {
        var (friend, side) = FindFriend(request);
        request.Require(side.MayBoast, "There was no match to tell of");
        // The flag is no counter: two results before a message still allow just one letter.
        side.MayBoast = false;
        friend.Post(request.Get<bool>("IS_WIN") ? "Mail_Boast_Won" : "Mail_Boast_Lost", new(), request.Account.AsPerson());
    }
}
