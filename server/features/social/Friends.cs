namespace Server;

/// <summary>Finds players, makes them friends and carries their gifts.</summary>
public sealed class Friends : IFeature
{
    /// <summary>Computer players who ask somebody new, so that the inbox is not empty.</summary>
    static readonly int[] Greeters = [2, 5];

    public void AddTo(RequestTable table)
    {
        table.On("SocialSystem/EnterFriend", Enter);
        table.On("SocialSystem/RequestRecommandList", Recommend);
        table.On("SocialSystem/RequestSearchByNickname", Search);
        table.On("SocialSystem/RequestInviteFriend", Ask);
        table.On("SocialSystem/RequestGetInviteFriendList", TellAsking);
        table.On("SocialSystem/RequestAcceptInvite", Accept);
        table.On("SocialSystem/RequestRejectInviteFriend", Reject);
        table.On("SocialSystem/RequestReleaseFriend", Release);
        table.On("SocialSystem/RequestSendPoint", Give);
    }

    /// <summary>Other screens know the player's friends by this list.</summary>
    public void AddGameData(Request request) => request.Tell("FRIENDS_LIST", Others(request, request.Account.Get<FriendBook>().Friends).ConvertAll(friend =>
    {
        var profile = friend.Account.Get<ProfileData>();
        return new FriendProfileData
        {
            MemberIdx = profile.MemberIdx, UserName = profile.UserName, Level = profile.Level, Country = profile.Country, Score = profile.Score,
            IntroMessage = profile.IntroMessage, ProfileImageUrl = profile.ProfileImageUrl, FriendUID = $"{profile.MemberIdx}", IsGamePlaying = true,
            LastLoginTime = LastSeen(friend.Account, request.Now),
        };
    }));

    /// <summary>Some regulars of the gym want to know who the new one is.</summary>
    public static void Welcome(Request request)
    {
        ComputerPlayers.MoveIn(request);
        foreach (var rank in Greeters)
            if (ComputerPlayers.Find(request.Accounts, rank) is { } regular)
                request.Account.Change<FriendBook>().Ask(regular.MemberIdx);
    }

    static int MostFriends => (int)ConstantTable.Instance[ConstantsType.SocialFriendsLimit];

    static void Enter(Request request)
    {
        var friends = Others(request, request.Account.Get<FriendBook>().Friends);
        request.Tell("GAME_FRIEND_LIST", friends.ConvertAll(friend => AsFriend(request, friend)));
        request.Tell("TIME_LIST", friends.ConvertAll(friend => TimesOf(request, friend.Side)));
        request.Tell("SOCIAL_STATUS", Today(request));
        request.Tell("IS_SOCIAL_SYNC", false);
    }

    /// <summary>Players whom the sender does not know, the latest guests of the gym among them.</summary>
    static void Recommend(Request request)
    {
        ComputerPlayers.MoveIn(request);
        var known = request.Account.Get<FriendBook>().Friends.Select(friend => friend.MemberIdx).Append(request.Account.MemberIdx).ToHashSet();
        var count = (int)ConstantTable.Instance[ConstantsType.SocialRecommendedListLimit];
        request.Tell("RECOMM_LIST", request.Accounts.Draw("name", count + known.Count).Where(member => !known.Contains(member)).Take(count)
            .Select(member => AsStranger(request, request.Accounts.Find(member)!)).ToList());
    }

    static void Search(Request request)
    {
        var found = CheckStranger(request, request.Accounts.Owner("name", request.Get<string>("SEARCH_MEMBER_NAME")));
        request.Tell("SEARCH_RESULT", AsStranger(request, found));
    }

    static void Ask(Request request)
    {
        var asked = CheckStranger(request, request.Accounts.Find(request.Get<long>("INVITE_MEMBERIDX")));
        var own = request.Account.Get<FriendBook>();
        request.Require(own.Friends.Count < MostFriends, "The list of friends is full", ExceptionCodes.FRIEND_LIST_FULL);

        // Computer players like company, and who asked first has said yes.
        if (asked.IsComputer() || own.Asking.Exists(asking => asking.MemberIdx == asked.MemberIdx))
            Join(request, asked);
        else if (asked.Get<FriendBook>().Asking.Count < (int)ConstantTable.Instance[ConstantsType.SocialInboxLimit])
            asked.Change<FriendBook>().Ask(request.Account.MemberIdx);
    }

    static void TellAsking(Request request) => request.Tell("INVITE_LIST", Others(request, request.Account.Get<FriendBook>().Asking).ConvertAll(asking =>
    {
        var profile = asking.Account.Get<ProfileData>();
        return new FriendInviteInfo
        {
            manidx = asking.Side.Id, memberidx = profile.MemberIdx, membername = profile.UserName, score = profile.Score,
            profile_img_url = profile.ProfileImageUrl, nation_id = profile.Country, Frame_ID = profile.FrameID, Nick_ID = profile.NickID,
        };
    }));

    static void Accept(Request request)
    {
        var sender = FindAsking(request, "INVITE_MANIDX").MemberIdx;
        var account = request.Accounts.Find(sender) ?? throw new Refusal(ExceptionCodes.FRIEND_NOT_FOUND, "There is no such player");
        request.Require(request.Account.Get<FriendBook>().Friends.Count < MostFriends, "The list of friends is full", ExceptionCodes.FRIEND_LIST_FULL);
        request.Tell("ACCPET_FRIEND", AsFriend(request, (account, Join(request, account))));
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
        var friend = book.Friends.Find(friend => friend.Id == id) ?? throw new Refusal(ExceptionCodes.FRIEND_NOT_FOUND, "The player has no such friend");
        var today = Today(request);
        request.Require(today.release_friend_count < (int)ConstantTable.Instance[ConstantsType.SocialBreakUpLimit], "Enough friends were left today");

        today.release_friend_count++;
        book.Friends.Remove(friend);
        request.Accounts.Find(friend.MemberIdx)?.Change<FriendBook>().Friends.RemoveAll(other => other.MemberIdx == request.Account.MemberIdx);
        request.Tell("SOCIAL_STATUS", today);
    }

    /// <summary>Both get something: the one who thought of it, and the friend by letter.</summary>
    static void Give(Request request)
    {
        var side = request.Account.Change<FriendBook>().With(request.Get<long>("FRIEND_MEMBERIDX"));
        if (side == null || request.Accounts.Find(side.MemberIdx) is not { } friend)
            throw new Refusal(ExceptionCodes.FRIEND_NOT_FOUND, "The player has no such friend");

        var today = Today(request);
        var value = (int)Math.Min(friend.Get<ProfileData>().Score, (long)ConstantTable.Instance[ConstantsType.SocialGiftValueMax]);
        request.Require(value > 0, "The friend has no star points", ExceptionCodes.FRIEND_HAS_NO_POINTS);
        request.Require(today.cur_gift_count < (int)ConstantTable.Instance[ConstantsType.SocialGiftSendLimit], "Enough was given today", ExceptionCodes.FRIEND_GIFT_LIMIT);
        request.Require(side.NextGift <= request.Now, "The friend has got something already");

        today.cur_gift_count++;
        side.NextGift = request.Now + GiftTerm(friend, request.Now);
        request.Account.Give(RewardTypes.REWARD_SCOIN, value);
        if (!friend.IsComputer())
            friend.Change<LetterBox>().Add(new()
            {
                MailSubType = (short)MailSubType.REWARD_OF_EMAIL_STRING, MailContent = "Mail_FriendGift", SenderName = request.Account.Get<ProfileData>().UserName,
                RewardItemType = RewardTypes.REWARD_SCOIN, RewardItemValue = value,
            }, request.Now);

        request.Tell("COOLTIME", TimesOf(request, side));
        request.Tell("SOCIAL_STATUS", today);
        request.Tell("WEALTH", request.Account.Get<PlayerWealth>());
    }

    /// <summary>Friends who have not come for long get something more rarely.</summary>
    static TimeSpan GiftTerm(Account friend, DateTime now)
    {
        var custom = GameCustomTable.Instance;
        return now - LastSeen(friend, now) > custom.GetResetUserTermStandard() ? custom.GetGameRestFriendGiftApTerm() : custom.GetGameFriendGiftApTerm();
    }

    /// <summary>Refuses those who can't become friends.</summary>
    static Account CheckStranger(Request request, Account? other)
    {
        if (other?.Get<Boxers>().Main == null)
            throw new Refusal(ExceptionCodes.FRIEND_NOT_FOUND, "There is no such player");

        request.Require(other != request.Account, "Nobody can be their own friend", ExceptionCodes.FRIEND_IS_ONESELF);
        request.Require(request.Account.Get<FriendBook>().With(other.MemberIdx) == null, "They are friends already", ExceptionCodes.FRIEND_ALREADY);
        return other;
    }

    /// <summary>Makes two players friends, and gives the sender's side of it.</summary>
    static Friendship Join(Request request, Account other)
    {
        var theirs = other.Change<FriendBook>();
        request.Require(other.IsComputer() || theirs.Friends.Count < MostFriends, "The other's list of friends is full", ExceptionCodes.FRIEND_LIST_FULL_OF_SENDER);
        theirs.Befriend(request.Account.MemberIdx);
        return request.Account.Change<FriendBook>().Befriend(other.MemberIdx);
    }

    static Friendship FindAsking(Request request, string key)
    {
        var id = request.Get<long>(key);
        return request.Account.Get<FriendBook>().Asking.Find(asking => asking.Id == id) ?? throw new Refusal(ExceptionCodes.FRIEND_NOT_FOUND, "Nobody asked this");
    }

    /// <summary>Leaves out those who are gone.</summary>
    static List<(Account Account, Friendship Side)> Others(Request request, List<Friendship> list) =>
        [.. from side in list let account = request.Accounts.Find(side.MemberIdx) where account != null select (account, side)];

    /// <summary>What was done today. At midnight it starts again.</summary>
    static SocialStatus Today(Request request)
    {
        var book = request.Account.Change<FriendBook>();
        if (book.Today.next_init_time <= request.Now)
            book.Today = new() { memberidx = request.Account.MemberIdx, next_init_time = request.Now.Date.AddDays(1) };
        return book.Today;
    }

    static SocialTimeList TimesOf(Request request, Friendship side) => new()
    {
        manidx = side.Id, memberidx = request.Account.MemberIdx, target_memberidx = side.MemberIdx,
        gift_reamin_sec = Math.Max(0, (int)Math.Ceiling((side.NextGift - request.Now).TotalSeconds)),
    };

    static GameFriendInfo AsFriend(Request request, (Account Account, Friendship Side) friend)
    {
        var profile = friend.Account.Get<ProfileData>();
        return new()
        {
            manidx = friend.Side.Id, member_idx = request.Account.MemberIdx, friend_member_idx = profile.MemberIdx, friend_membername = profile.UserName,
            friend_scroe = profile.Score, friend_profile_img = profile.ProfileImageUrl, Frame_ID = profile.FrameID, Nick_ID = profile.NickID,
            friend_nationid = profile.Country, last_login_date = LastSeen(friend.Account, request.Now),
        };
    }

    static RCGameFriend AsStranger(Request request, Account account)
    {
        var profile = account.Get<ProfileData>();
        return new()
        {
            memberidx = profile.MemberIdx, membername = profile.UserName, nation_id = profile.Country, score = profile.Score,
            profile_url = profile.ProfileImageUrl, Frame_ID = profile.FrameID, Nick_ID = profile.NickID, last_login_date = LastSeen(account, request.Now),
        };
    }

    /// <summary>Computer players come every day, each at their own hour.</summary>
    static DateTime LastSeen(Account account, DateTime now)
    {
        if (!account.IsComputer())
            return account.Get<LoginKeys>().LastLogin;

        var today = now.Date.AddMinutes(account.Get<ComputerPlayer>().Rank * 397 % 1440);
        return today <= now ? today : today.AddDays(-1);
    }
}
