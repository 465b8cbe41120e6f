namespace Server;

/// <summary>
/// Friends lend their gloves, each for one match. Whoever lends gets points, and his gloves rest for a day; whoever borrows waits as long, since
/// good friends would else win all his matches. The pair stays with him until a match with it is over, also when he comes back only tomorrow.
/// </summary>
public sealed class GloveRental : IFeature
{
    static TimeSpan Rest => TimeSpan.FromSeconds(ConstantTable.Instance[ConstantsType.GloveRentalDelay]);

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestRentableGloveList, request =>
        {
            request.Tell("RENTABLE_GLOVE_LIST", request.Account.Get<FriendBook>().Friends.Select(friend => OfferOf(request, friend.MemberIdx)).OfType<RentalGloveData>()
                .OrderByDescending(offer => offer.itemLevel).ToList());
            request.Tell("NEXT_RENTAL", request.Account.Get<Borrowed>().Last + Rest);
        });
        table.On(ZRServiceAddress.url_requestGloveRental, Borrow);
        table.On(ZRServiceAddress.url_requestWearRentalGlove, request =>
        {
            if (request.Account.Get<Borrowed>().Glove is not { } glove || request.Account.Get<RunningMatch>().Kind == null)
                return;

            request.Account.Change<Borrowed>().IsWorn = true;
            request.Account.Change<RunningMatch>().Borrowed = glove;
        });
    }

    public void AddGameData(Request request)
    {
        if (request.Account.Get<Borrowed>().Glove is { } glove)
            request.Tell("RENTAL_GLOVE", glove);
    }

    /// <summary>What a boxer has on. A friend's pair takes the place of the first one of whoever leads.</summary>
    /// <param name="borrowed">The friend's pair: the one that waits for a match, or the one of the last match.</param>
    internal static IEnumerable<GearItem> WornBy(Account account, int boxer, GearItem? borrowed)
    {
        var (boxers, bag) = (account.Get<Boxers>(), account.Get<Bag>());
        var hides = borrowed != null && boxers.Main?.Character_id == boxer;
        return boxers.GearSlots.Where(slot => slot.Character_id == boxer)
            .Select(slot => hides && slot.SlotIdx == (byte)GearSlotType.GLOVE_SLOT1 ? borrowed : bag.Gear.Find(gear => gear.sn == slot.GloveSn)).OfType<GearItem>();
    }

    /// <summary>Takes the pair back if somebody wore it in the match that ends.</summary>
    /// <param name="happened">False where the match counts as never fought: then the pair waits for the next one.</param>
    internal static void OnMatchEnd(Account account, bool happened = true)
    {
        if (!account.Get<Borrowed>().IsWorn)
            return;

        var borrowed = account.Change<Borrowed>();
        borrowed.IsWorn = false;
        if (happened)
            borrowed.Glove = null;
    }

    static void Borrow(Request request)
    {
        var lender = request.Get<long>("LENDER_IDX");
        request.Require(request.Account.Get<FriendBook>().With(lender) != null, "Only friends lend something");
        request.Require(request.Account.Get<Borrowed>().Last + Rest <= request.Now, "The player has borrowed a pair today", ExceptionCodes.ENOUGH_TODAY);
        request.Require(!IsResting(request, lender), "These gloves rest", ExceptionCodes.GLOVES_ARE_LENT);
        var glove = GloveOf(request.Accounts.Find(lender)) ?? throw new Refusal(ExceptionCodes.ERROR, "He wears none that he could lend");

        var borrowed = request.Account.Change<Borrowed>();
        (borrowed.Last, borrowed.Glove, borrowed.IsWorn) = (request.Now, glove.Clone(), false);
        var lent = request.Accounts.ChangeWorld<LentGloves>().All;
        lent.RemoveAll(pair => pair.Lender == lender || pair.Since + Rest <= request.Now);
        lent.Add(new() { Lender = lender, Since = request.Now });
        if (!People.IsOne(lender))
            request.Accounts.Find(lender)?.Post("Mail_GloveRental", new(RewardTypes.REWARD_FRIEND_POINT, 0, (int)ConstantTable.Instance[ConstantsType.GloveRentalIncreaseFp]),
                request.Account.AsPerson());
        request.Tell("RENTAL_GLOVE", glove);
    }

    static RentalGloveData? OfferOf(Request request, long friend) => !IsResting(request, friend) && request.Accounts.Find(friend) is { } lender && GloveOf(lender) is { } glove
        ? new() { memberIdx = friend, userName = lender.Get<ProfileData>().UserName, itemId = glove.id, itemLevel = glove.level, Glove = glove } : null;

    static bool IsResting(Request request, long lender) => request.Accounts.World<LentGloves>().All.Exists(pair => pair.Lender == lender && pair.Since + Rest > request.Now);

    /// <summary>The first pair of his main boxer. Training gloves everybody has.</summary>
    static GearItem? GloveOf(Account? lender)
    {
        var boxers = lender?.Get<Boxers>();
        var slot = boxers?.GearSlots.Find(slot => slot.MainSlot && slot.Character_id == boxers.Main?.Character_id);
        var glove = lender?.Get<Bag>().Gear.Find(gear => gear.sn == slot?.GloveSn);
        return glove?.id == (int)ConstantTable.Instance[ConstantsType.DefaultGlove] ? null : glove;
    }
}

/// <summary>The last pair that the player borrowed.</summary>
public sealed class Borrowed
{
    [JsonAttrib] public DateTime Last { get; set; }

    /// <summary>None once it went back.</summary>
    [JsonAttrib] public GearItem? Glove { get; set; }

    /// <summary>In the match that runs.</summary>
    [JsonAttrib] public bool IsWorn { get; set; }
}

/// <summary>Gloves that rest.</summary>
public sealed class LentGloves
{
    [JsonAttrib] public List<LentPair> All { get; set; } = [];
}

public sealed class LentPair
{
    [JsonAttrib] public long Lender { get; set; }
    [JsonAttrib] public DateTime Since { get; set; }
}
