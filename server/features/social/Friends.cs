namespace Server;

/// <summary>Finds players, makes them friends and carries their gifts.</summary>
public sealed class Friends : IFeature
{
    /// <summary>Regulars who ask somebody new, so that the inbox is not empty.</summary>
    static readonly int[] Greeters = [2, 5];

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.Social.url_requestEnterFriend, Enter);
        table.On(ZRServiceAddress.Social.url_requestRecommandList, Recommend);
        table.On(ZRServiceAddress.Social.url_requestSearchByNickname, Search);
        table.On(ZRServiceAddress.Social.url_requestInviteFriend, Ask);
        table.On(ZRServiceAddress.Social.url_requestGetInviteFriendList, TellAsking);
        table.On(ZRServiceAddress.Social.url_requestAcceptInvite, Accept);
        table.On(ZRServiceAddress.Social.url_requestRejectInviteFriend, Reject);
        table.On(ZRServiceAddress.Social.url_requestReleaseFriend, Release);
        table.On(ZRServiceAddress.Social.url_requestSendPoint, Give);
    }

    /// <summary>Other screens know the player's friends by this list.</summary>
    public void AddGameData(Request request) =>
        request.Tell("FRIENDS_LIST", Others(request, request.Account.Get<FriendBook>().Friends).ConvertAll(friend => friend.Who.AsFriendProfile(friend.Side)));

    /// <summary>Somebody else may ask, say yes or say goodbye at any time.</summary>
    public void AddChanges(Request request)
    {
        var book = request.Account.Get<FriendBook>();
        var (isAsked, hasOthers) = (book.HasNews, book.HasOtherFriends);
        if (!(isAsked || hasOthers) || !request.Account.CanTell<FriendBook>())
            return;

        book = request.Account.Change<FriendBook>();
        (book.HasNews, book.HasOtherFriends) = (false, false);
        if (isAsked)
            TellAsking(request);
        if (hasOthers)
            request.Tell("HAS_OTHER_FRIENDS", true);
    }

    /// <summary>Some regulars of the gym want to know who the new one is.</summary>
    public static void Welcome(Request request)
    {
        foreach (var rank in Greeters)
            request.Account.Change<FriendBook>().Ask(People.Regular(rank));
    }

    static int MostFriends => (int)ConstantTable.Instance[ConstantsType.SocialFriendsLimit];

    static void Enter(Request request)
    {
        var friends = Others(request, request.Account.Get<FriendBook>().Friends);
        request.Tell("GAME_FRIEND_LIST", friends.ConvertAll(friend => friend.Who.AsFriend(friend.Side.Id, request.Account.MemberIdx)));
        request.Tell("TIME_LIST", friends.ConvertAll(friend => TimesOf(request, friend.Side)));
        request.Tell("SOCIAL_STATUS", Today(request));
        request.Tell("IS_SOCIAL_SYNC", false);
    }

    /// <summary>People whom the sender does not know: some who are about as good as he is, and some who are not.</summary>
    static void Recommend(Request request)
    {
        var known = request.Account.Get<FriendBook>().Friends.Select(friend => friend.MemberIdx).Append(request.Account.MemberIdx).ToHashSet();
        var count = (int)ConstantTable.Instance[ConstantsType.SocialRecommendedListLimit];
        var near = request.People.Near(request.Account.Get<ProfileData>().Score, 5 * count + known.Count);
        var players = request.Accounts.Draw("name", count).Where(player => !WaitsFor(request, request.Accounts.Find(player)));
        request.Tell("RECOMM_LIST", players.Select(request.People.Find).OfType<Person>().Take(count / 3)
            .Concat(Enumerable.Range(0, 2 * count).Select(_ => Chance.Pick(near))).Concat(request.People.Some(count))
            .DistinctBy(person => person.Number).Where(person => !known.Contains(person.Number)).Take(count).Select(person => person.AsStranger()).ToList());
    }

    static void Search(Request request)
    {
        var name = request.Get<string>("SEARCH_MEMBER_NAME");
        request.Tell("SEARCH_RESULT", CheckStranger(request, request.People.Named(name)?.Number ?? request.Accounts.Owner("name", name)?.MemberIdx).AsPerson().AsStranger());
    }

    static void Ask(Request request)
    {
        var asked = CheckStranger(request, request.Get<long>("INVITE_MEMBERIDX"));
        var own = request.Account.Get<FriendBook>();
        request.Require(own.Friends.Count < MostFriends, "The list of friends is full", ExceptionCodes.FRIEND_LIST_FULL);

        // The people of the gym like company, and who asked first has said yes. Whoever asked first has brought the other one.
        var asksBack = own.Asking.Exists(asking => asking.MemberIdx == asked.MemberIdx);
        if (People.IsOne(asked.MemberIdx) || asksBack)
        {
            Join(request, asked);
            if (asksBack && !People.IsOne(asked.MemberIdx))
                Invitations.Bring(asked, request.Account.MemberIdx);
            else
                Invitations.Bring(request.Account, asked.MemberIdx);
        }
        else
        {
            if (WaitsFor(request, asked))
                return;

            asked.Change<FriendBook>().Ask(request.Account.MemberIdx);
            PushMessages.Note(asked, NotificationGroupItemType.NewFriendRequest);
        }
    }

    /// <summary>The player has asked him, and he has not answered.</summary>
    static bool WaitsFor(Request request, Account? asked) => asked?.Get<FriendBook>().Asking.Exists(asking => asking.MemberIdx == request.Account.MemberIdx) == true;

    static void TellAsking(Request request) =>
        request.Tell("INVITE_LIST", Others(request, request.Account.Get<FriendBook>().Asking).ConvertAll(asking => asking.Who.AsAsking(asking.Side.Id)));

    static void Accept(Request request)
    {
        var sender = FindAsking(request, "INVITE_MANIDX").MemberIdx;
        var account = request.Accounts.Find(sender) ?? throw new Refusal(ExceptionCodes.FRIEND_NOT_FOUND, "There is no such player");
        request.Require(request.Account.Get<FriendBook>().Friends.Count < MostFriends, "The list of friends is full", ExceptionCodes.FRIEND_LIST_FULL);
        request.Tell("ACCPET_FRIEND", account.AsPerson().AsFriend(Join(request, account).Id, request.Account.MemberIdx));

        // He came to the player, who counts as the friend that he brought.
        if (!People.IsOne(sender))
            Invitations.Bring(account, request.Account.MemberIdx);
    }

    static void Reject(Request request)
    {
        request.Account.Change<FriendBook>().Asking.Remove(FindAsking(request, "REJECT_MANIDX"));
        TellAsking(request);
    }

    static void Release(Request request)
    {
        var id = request.Get<long>("FRIEND_MANIDX");
        var book = request.Account.Change<FriendBook>();
        var friend = book.Friends.Find(friend => friend.Id == id) ?? throw new Refusal(ExceptionCodes.FRIEND_NO_MORE, "The player has no such friend");
        var today = Today(request);
        request.Require(today.release_friend_count < (int)ConstantTable.Instance[ConstantsType.SocialBreakUpLimit], "Enough friends were left today", ExceptionCodes.ENOUGH_TODAY);

        today.release_friend_count++;
        book.Part(friend.MemberIdx, request.Now);
        if (request.Accounts.Find(friend.MemberIdx)?.Change<FriendBook>() is { } theirs)
        {
            theirs.Part(request.Account.MemberIdx, request.Now);
            theirs.HasOtherFriends = true;
        }
        request.Tell("SOCIAL_STATUS", today);
    }

    /// <summary>Both get something: the one who thought of it, and the friend by letter.</summary>
    static void Give(Request request)
    {
        var side = request.Account.Change<FriendBook>().With(request.Get<long>("FRIEND_MEMBERIDX"));
        if (side == null || request.Accounts.Find(side.MemberIdx) is not { } friend)
            throw new Refusal(ExceptionCodes.FRIEND_NO_MORE, "The player has no such friend");

        var today = Today(request);
        var value = (int)Math.Min(friend.Get<ProfileData>().Score, (long)ConstantTable.Instance[ConstantsType.SocialGiftValueMax]);
        request.Require(value > 0, "The friend has no star points", ExceptionCodes.FRIEND_HAS_NO_POINTS);
        request.Require(today.cur_gift_count < (int)ConstantTable.Instance[ConstantsType.SocialGiftSendLimit], "Enough was given today", ExceptionCodes.FRIEND_GIFT_LIMIT);
        request.Require(side.NextGift <= request.Now, "The friend has got something already", ExceptionCodes.HAD_ALREADY);

        today.cur_gift_count++;
        if (Rests(friend, request.Now))
        {
            var custom = GameCustomTable.Instance;
            request.Account.Post("Mail_RestFriend", new(custom.GetResetFriendPointRewardType(), custom.GetResetFriendPointRewardId(), custom.GetResetFriendPointRewardValue()));
        }
        side.NextGift = request.Now + GiftTerm(friend, request.Now);
        request.Account.Give(RewardTypes.REWARD_SCOIN, value);
        request.Account.Did(Deed.SendGift);
        Draws.ThankForGift(request.Account);
        friend.Post("Mail_FriendGift", new(RewardTypes.REWARD_SCOIN, 0, value), request.Account.AsPerson());
        PushMessages.Note(friend, NotificationGroupItemType.FriendScoin);
        FriendGifts.Expect(request.Account, friend.MemberIdx, "Mail_FriendGift", new(RewardTypes.REWARD_SCOIN, 0, value));

        request.Tell("COOLTIME", TimesOf(request, side));
        request.Tell("SOCIAL_STATUS", today);
        request.Tell("WEALTH", request.Account.Get<PlayerWealth>());
        request.Tell("FRIEND_POINT", request.Account.Holds(RewardTypes.REWARD_FRIEND_POINT));
    }

    /// <summary>Friends who have not come for long get something more rarely.</summary>
    static TimeSpan GiftTerm(Account friend, DateTime now) =>
        Rests(friend, now) ? GameCustomTable.Instance.GetGameRestFriendGiftApTerm() : GameCustomTable.Instance.GetGameFriendGiftApTerm();

    static bool Rests(Account friend, DateTime now) => now - friend.AsPerson().LastSeen > GameCustomTable.Instance.GetResetUserTermStandard();

    /// <summary>Refuses those who can't become friends.</summary>
    static Account CheckStranger(Request request, long? member)
    {
        var other = request.Accounts.Find(member ?? 0);
        if (other?.Get<Boxers>().Main == null)
            throw new Refusal(ExceptionCodes.FRIEND_NOT_FOUND, "There is no such player");

        // Guests come by the dozen, and would fill anybody's list.
        request.Require(request.Account.Get<Boxers>().Main != null, "Who has no name yet is nobody's friend");
        request.Require(other != request.Account, "Nobody can be their own friend", ExceptionCodes.FRIEND_IS_ONESELF);
        request.Require(request.Account.Get<FriendBook>().With(other.MemberIdx) == null, "They are friends already", ExceptionCodes.FRIEND_ALREADY);
        return other;
    }

    /// <summary>Makes two players friends, and gives the sender's side of it.</summary>
    static Friendship Join(Request request, Account other)
    {
        var theirs = other.Change<FriendBook>();
        request.Require(People.IsOne(other.MemberIdx) || theirs.Friends.Count < MostFriends, "The other's list of friends is full", ExceptionCodes.FRIEND_LIST_FULL_OF_SENDER);
        theirs.Befriend(request.Account.MemberIdx);
        theirs.HasOtherFriends = true;
        return request.Account.Change<FriendBook>().Befriend(other.MemberIdx);
    }

    static Friendship FindAsking(Request request, string key)
    {
        var id = request.Get<long>(key);
        return request.Account.Get<FriendBook>().Asking.Find(asking => asking.Id == id) ?? throw new Refusal(ExceptionCodes.FRIEND_NOT_FOUND, "Nobody asked this");
    }

    static int SecondsTo(DateTime time, DateTime now) => Math.Max(0, (int)Math.Ceiling((time - now).TotalSeconds));

    /// <summary>Leaves out those who are gone.</summary>
    static List<(Person Who, Friendship Side)> Others(Request request, List<Friendship> list) =>
        [.. from side in list let who = request.People.Find(side.MemberIdx) where who != null select (who, side)];

    /// <summary>What was done today. At midnight it starts again.</summary>
    public static SocialStatus Today(Request request)
    {
        var book = request.Account.Change<FriendBook>();
        if (book.Today.next_init_time <= request.Now)
            book.Today = new() { memberidx = request.Account.MemberIdx, next_init_time = request.Now.Date.AddDays(1) };
        return book.Today;
    }

    static SocialTimeList TimesOf(Request request, Friendship side) => new()
    {
        manidx = side.Id, memberidx = request.Account.MemberIdx, target_memberidx = side.MemberIdx,
        gift_reamin_sec = SecondsTo(side.NextGift, request.Now),
        friendly_match_remain_sec = SecondsTo(side.LastMatch.AddMinutes(ConstantTable.Instance[ConstantsType.SocialMatchTerm]), request.Now),
    };
}
