namespace Server.Features.Clans;

/// <summary>Small thanks: for coming, and from member to member.</summary>
public sealed class ClanVisits : IFeature, IClanPart
{
    /// <summary>Clan coins for coming, and S-coins for each thanks: for whoever says it, and for whoever hears it.</summary>
    const int Coins = 1, Thanks = 1;

    /// <summary>Experience of the clan for each member who comes.</summary>
    const int ForComing = 10;

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_attendClanStamp, Come);
        table.On(ZRServiceAddress.url_recvRewardClanStamp, TakeGift);
        table.On(ZRServiceAddress.url_sendSpiritGold, request =>
        {
            var target = request.Get<long>("TARGET_MEMBER_IDX");
            request.Require(request.OwnClan().Find(target) != null && target != request.Account.MemberIdx, "He is nobody of this clan", ExceptionCodes.PLAYER_IS_GONE);
            request.Require(Free(request, [target]).Count > 0, "He was thanked today", ExceptionCodes.ENOUGH_TODAY);
            Thank(request, [target]);
        });
        table.On(ZRServiceAddress.url_requestAllSendSpiritGold, request =>
        {
            var others = request.OwnClan().Members.Select(member => member.Number).Where(member => member != request.Account.MemberIdx);
            Thank(request, Free(request, others));
            TellThanked(request);
        });
    }

    public void AddToLoad(Request request, Clan clan)
    {
        request.Tell("STAMP_INFO", StampOf(request, clan));
        // Gloves that defend the clan are not offered for sale.
        ClanDefences.Tell(request, clan);
        TellThanked(request);
    }

    /// <summary>Whom the player has thanked, and on which day.</summary>
    static void TellThanked(Request request)
    {
        var claims = request.Account.Get<ClanClaims>();
        request.Tell("SEND_SPIRIT_GOLD_INFO", claims.Thanked.ConvertAll(member => new ClanSendSpiritGold { targetMemberIdx = member, sendDate = claims.ThankedOn }));
    }

    static ClanStampInfo StampOf(Request request, Clan clan)
    {
        var claims = request.Account.Get<ClanClaims>();
        return new()
        {
            ClanIdx = clan.Number, AttendDate = claims.Came, IsRecvReward = claims.Greeted == request.Now.Date, RewardExpireDate = request.Now.Date.AddDays(1),
            AttendMemberCount = (short)clan.Members.Count(member => request.People.Find(member.Number)?.LastSeen.Date == request.Now.Date), ClanLevel = request.Accounts.Describe(clan).Level,
        };
    }

    static void Come(Request request)
    {
        var clan = request.OwnClan();
        request.Require(request.Account.Get<ClanClaims>().Came < request.Now.Date, "He was there today", ExceptionCodes.ENOUGH_TODAY);
        request.Account.Change<ClanClaims>().Came = request.Now.Date;
        var coin = new RewardItem(RewardTypes.REWARD_ITEM, (int)ConstantTable.Instance[ConstantsType.ClanCoinItemID], Coins);
        request.Account.Give(coin, request.Now);
        ClanGifts.Help(request, clan, ForComing);
        request.Tell("STAMP_INFO", StampOf(request, clan));
        request.Tell("REWARD_INFO", coin);
    }

    /// <summary>Once enough of the clan are there; only for whoever came himself.</summary>
    static void TakeGift(Request request)
    {
        var (clan, claims) = (request.OwnClan(), request.Account.Get<ClanClaims>());
        var stamp = StampOf(request, clan);
        var gift = ClanAttendRewardTable.Instance.GetReward(stamp.ClanLevel, stamp.AttendMemberCount);
        request.Require(claims.Came == request.Now.Date && !stamp.IsRecvReward && gift != null, "No gift waits");
        request.Account.Change<ClanClaims>().Greeted = request.Now.Date;
        request.Account.Give(gift!, request.Now);
        request.Tell("REWARD_LIST", new List<RewardItem> { gift! });
        request.Tell("STAMP_INFO", StampOf(request, clan));
    }

    /// <summary>Those whom he has not thanked today.</summary>
    static List<long> Free(Request request, IEnumerable<long> members)
    {
        var claims = request.Account.Get<ClanClaims>();
        return claims.ThankedOn == request.Now.Date ? [.. members.Except(claims.Thanked)] : [.. members];
    }

    static void Thank(Request request, List<long> members)
    {
        var claims = request.Account.Change<ClanClaims>();
        if (claims.ThankedOn != request.Now.Date)
            (claims.ThankedOn, claims.Thanked) = (request.Now.Date, []);
        claims.Thanked.AddRange(members);
        var own = new RewardItem(RewardTypes.REWARD_SCOIN, 0, Thanks * members.Count);
        if (members.Count > 0)
        {
            request.Account.Give(own, request.Now);
            request.Account.Did(Deed.SendSpirit, members.Count);
        }
        foreach (var member in members.Where(member => !People.IsOne(member)))
            request.Accounts.Find(member)?.Post("Mail_Clan_Thanks", new(RewardTypes.REWARD_SCOIN, 0, Thanks), request.Account.AsPerson());
        request.Tell("REWARD_INFO", own);
    }
}
