namespace Game.Features.Matches.Social;

/// <summary>Matches with friends that pay coins: the requests, and when a friend is ready for the next.</summary>
public sealed class SocialMatchService : ServiceBase, IAnswerReader
{
    /// <param name="resultMatch">The coins that it brought, and what else.</param>
    public delegate void OnMatchResult(QuorinsResult result, int changedFriendPoint, MatchResult? matchResult);

    static readonly OfPlayer<MatchUserProfile?> _friend = new(null);

    /// <summary>What the player has done with friends today; none until the server told.</summary>
    static readonly OfPlayer<SocialStatus?> _today = new(null);

    /// <summary>The friend picked last.</summary>
    public static MatchUserProfile? matchUserProfile => _friend.Value;

    /// <summary>No more matches of today pay.</summary>
    public static bool IsUsedUp =>
        _today.Value is { } today && today.friend_match_count >= Constants.instance.GetSocialMatchLimit() && !CommonUtil.HasPassed(today.next_init_time);

    /// <summary>After a match for coins.</summary>
    public static TimeSpan Rest => TimeSpan.FromMinutes(Constants.instance.SocialMatchTerm);

    public static bool CanMatching(FriendProfileData friend) => GetRemainMatchTime(friend) <= TimeSpan.Zero;

    public static TimeSpan GetRemainMatchTime(FriendProfileData friend) => friend.LastSocialMatchDate + Rest - CommonUtil.UTCNow;

    public static void ReadAnswer(JsonData answer) => _today.Value = answer.ToObject<SocialStatus>("SOCIAL_STATUS") ?? _today.Value;

    public static void PickUser(long memberIdx, Action onSuccess) =>
        Ask<MatchUserProfile>(ZRServiceAddress.url_requestSocialMatchPickPlayer, Body(("NPC_MEMBER_IDX", memberIdx)), "PICKED_NPC_DATA", (_, friend) =>
        {
            if (friend == null)
                return;

            _friend.Value = friend;
            onSuccess();
        });

    public static void RequestGameStart(Action<QuorinsResult> result) =>
        MatchService.SendStart(ZRServiceAddress.url_requestSocialMatchStart, Body(("NPC_MEMBER_IDX", matchUserProfile?.MemberIdx ?? 0)), result, answered: answer =>
        {
            if (answer["LAST_SOCIAL_MATCH_DATE"] != null && QuorinsFriend.Find(matchUserProfile?.MemberIdx ?? 0) is { } friend)
                friend.LastSocialMatchDate = answer.ToObject<DateTime>("LAST_SOCIAL_MATCH_DATE");
        });

    /// <summary>Whoever asks tells of a refusal, since the match is over.</summary>
    public static void RequestGameResult(int aiID, OnMatchResult resultMatch)
    {
        var had = AccountDataManager.WealthData?.SCoin ?? 0;
        MatchService.SendResult(ZRServiceAddress.url_requestSocialMatchResult, new SocialMatchAnalytics(), aiID,
            (result, worth, _) => resultMatch(result, (AccountDataManager.WealthData?.SCoin ?? 0) - had, worth));
    }

    /// <summary>Tells the friend how the match went. Whoever asks tells of a refusal.</summary>
    public static void SendMessage(long memberIdx, bool isWin, Action<QuorinsResult> done) =>
        Do(ZRServiceAddress.url_requestSocialMatchMessage, Body(("NPC_MEMBER_IDX", memberIdx), ("IS_WIN", isWin)), done, quiet: true);
}
