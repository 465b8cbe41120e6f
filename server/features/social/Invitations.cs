using System.Globalization;

namespace Server;

/// <summary>
/// Who brought whom along. A player comes by a friend's link, or one of the regulars has told him of the gym. Of the people here those count
/// as brought by a player whom he asked to be his friend.
/// </summary>
public sealed class Invitations : IFeature, IHearsDeeds
{
    /// <summary>The regular who tells others of the gym.</summary>
    const int Host = 3;

    /// <summary>Hours for which the offers stand that a new friend brings.</summary>
    const int OfferHours = 72;

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.Social.url_requestWelcomeAchievReward, Welcome);
        table.On(ZRServiceAddress.Social.url_requestFriendInviteInfod, TellBrought);
    }

    public void AddGameData(Request request)
    {
        // A newcomer asks before he has a boxer, and only with that one he says by whose link he came.
        var (own, inviter) = (request.Account.Change<Invited>(), request.Get("INVITE_FRIEND_IDX", 0L));
        if (own.By == 0 && (inviter != 0 || request.Account.Get<Boxers>().Main != null))
            Begin(request, inviter);
        request.Tell("WELCOME_INVITE_INFO", InfoOf(own));
        request.Tell("PURCHASE_FRIEND_INVITE_PRODUCT", own.HasBought);
        request.Tell("FI_EVENT_END_TIME", EndOf(request.Now).Ticks);
        TellBrought(request);
    }

    /// <summary>A new friend counts at once.</summary>
    public void AddChanges(Request request)
    {
        if (request.Account.HasChanged<Invited>())
            TellCount(request);
    }

    /// <summary>Who was known before counts as brought along, but brings nothing any more.</summary>
    /// <param name="inviter">Somebody from another server is nobody here.</param>
    public static void Begin(Request request, long inviter)
    {
        var own = request.Account.Change<Invited>();
        if (own.By != 0)
            return;
        own.By = inviter != request.Account.MemberIdx && request.People.Find(inviter) != null ? inviter : People.Regular(Host);
        own.Friends = [.. request.Account.Get<FriendBook>().Friends.Select(friend => friend.MemberIdx)];
        if (!People.IsOne(own.By))
            Bring(request.Accounts.Find(own.By)!, request.Account.MemberIdx);
    }

    /// <summary>A friend came along. The first ones bring something, and offers.</summary>
    public static void Bring(Account account, long friend)
    {
        var own = account.Change<Invited>();
        if (own.Friends.Contains(friend))
            return;

        own.Friends.Add(friend);
        if (own.Friends.Count > (int)ConstantTable.Instance[ConstantsType.SocialInviteRewardHCLimit])
            return;
        foreach (var reward in RewardTable.Instance.GetPackageItem((int)ConstantTable.Instance[ConstantsType.Friend_Invite_Reward_PackageID]) ?? [])
            account.Post("Mail_FriendInvite", reward);
        Offers.Make(account, (int)ConstantTable.Instance[ConstantsType.Friend_Invite_Bonus1_ProductID], account.Now.AddHours(OfferHours));
        Offers.Make(account, (int)ConstantTable.Instance[ConstantsType.Friend_Invite_Bonus2_ProductID], account.Now.AddHours(OfferHours));
    }

    /// <summary>Some products bring both a gift, the buyer and who brought him along: once.</summary>
    public void Hear(Account account, Deed deed, long amount, int detail)
    {
        if (deed != Deed.BuyProduct || ShopTable.Instance.Get(detail) is not { FriendGiftSystem: true } || account.Get<Invited>() is { HasBought: true } or { By: 0 })
            return;

        account.Change<Invited>().HasBought = true;
        var gift = RewardTable.Instance.GetPackageItem(GameCustomTable.Instance.GetFriendGiftPackage()) ?? [];
        foreach (var reward in gift)
        {
            account.Post("Mail_FriendInvite_Product", reward);
            account.Home.Find(account.Get<Invited>().By)?.Post("Mail_FriendInvite_Product", reward);
        }
    }

    /// <summary>Invitations bring something until then.</summary>
    static DateTime EndOf(DateTime now) => Calendar.At(SeasonKind.MissionPass, now).End;

    static WelcomeInviteInfo InfoOf(Invited own) => new() { Inviting_friend_member_idx = own.By, Reward = own.IsWelcomed };

    /// <summary>What waits for those who were brought along, once they have found their feet.</summary>
    static void Welcome(Request request)
    {
        var own = request.Account.Change<Invited>();
        var mission = AchievementTable.Instance.Get((int)ConstantTable.Instance[ConstantsType.FriendInvite_WelcomeMission_AchivID]);
        request.Require(own is { By: > 0, IsWelcomed: false } && mission != null && AchievementProgress.IsReached(request.Account, mission), "Nothing waits here", ExceptionCodes.ACHIEVEMENT_NOT_NOW);

        own.IsWelcomed = true;
        foreach (var reward in GameCustomTable.Instance.GetWelcomePackages().SelectMany(id => RewardTable.Instance.GetPackageItem(id) ?? []))
            request.Account.Post("Mail_FriendInvite_Welcome", reward);
        request.Tell("WELCOME_INVITE_INFO", InfoOf(own));
    }

    /// <summary>How many friends the player has brought, and how far they are.</summary>
    static void TellBrought(Request request)
    {
        PaySteps(request);
        TellCount(request);
        request.Tell("FRIEND_WEB_INVITE_ACHIEV_INFO", FriendInviteTable.Instance.GetFriendInviteDataList().Select(step => step.InviteMissionID).Distinct()
            .Select(mission => new FriendWebInviteAchievInfo { id = mission, Achiev_complete_friend_count = CountOf(request, mission) }).ToList());
    }

    static void TellCount(Request request) =>
        request.Tell("FRIEND_WEB_INVITE_INFO", new FriendWebInviteInfo { Invite_friend_count = request.Account.Get<Invited>().Friends.Count });

    /// <summary>What it brings that friends got far comes by letter, once.</summary>
    internal static void PaySteps(Request request)
    {
        var paid = request.Account.Get<Invited>().Steps;
        foreach (var step in FriendInviteTable.Instance.GetFriendInviteDataList().FindAll(step => !paid.Contains(step.OrderID) && CountOf(request, step.InviteMissionID) >= step.CompleteFriendCnt))
        {
            request.Account.Change<Invited>().Steps.Add(step.OrderID);
            foreach (var reward in RewardTable.Instance.GetPackageItem(step.Set_PackageID) ?? [])
                request.Account.Post("Mail_FriendInvite_Mission", reward);
            PushMessages.Note(request.Account, NotificationGroupItemType.FriendInviteMissionComplete);
        }
    }

    /// <summary>Friends who have come so far.</summary>
    static int CountOf(Request request, int mission)
    {
        var level = int.Parse(AchievementTable.Instance[mission]!.AchievementValue, CultureInfo.InvariantCulture);
        return request.Account.Get<Invited>().Friends.Select(request.People.Find).Count(friend => friend?.Level >= level);
    }
}

/// <summary>Who brought a player along, and whom he brought.</summary>
public sealed class Invited
{
    /// <summary>0 until the player comes for the first time.</summary>
    [JsonAttrib] public long By { get; set; }

    /// <summary>The welcome was taken.</summary>
    [JsonAttrib] public bool IsWelcomed { get; set; }

    /// <summary>A product with a gift for both was bought.</summary>
    [JsonAttrib] public bool HasBought { get; set; }
    [JsonAttrib] public List<long> Friends { get; set; } = [];

    /// <summary>Steps of <see cref="FriendInviteTable"/> that were paid.</summary>
    [JsonAttrib] public List<int> Steps { get; set; } = [];
}
