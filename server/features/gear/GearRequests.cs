namespace Server;

/// <summary>What all requests about gear need.</summary>
static class GearRequests
{
    /// <summary>What every boxer starts with.</summary>
    public static int DefaultGlove => (int)ConstantTable.Instance[ConstantsType.DefaultGlove];

    public static Bag Bag(this Request request) => request.Account.Change<Bag>();

    /// <summary>A piece of the player's, by the serial under a key.</summary>
    public static GearItem Gear(this Request request, string key) => request.Gear(request.Get<long>(key));

    public static GearItem Gear(this Request request, long serial)
    {
        var gear = request.Bag().Gear.Find(gear => gear.sn == serial);
        request.Require(gear?.GearItemData != null, "The player has no such gear");
        return gear!;
    }

    /// <summary>One that may be used up: the player does not keep it.</summary>
    public static GearItem Spare(this Request request, long serial)
    {
        var gear = request.Unworn(serial);
        request.Require(!gear.NotMaterial, "The player keeps this gear");
        return gear;
    }

    /// <summary>One that may go: nobody wears it, it doesn't defend the clan, and it is not what every boxer starts with.</summary>
    public static GearItem Unworn(this Request request, long serial)
    {
        var gear = request.Gear(serial);
        var isWorn = request.Account.Get<Boxers>().GearSlots.Exists(slot => slot.GloveSn == serial);
        request.Require(gear.id != DefaultGlove && !isWorn && !request.Defends(gear), "This gear stays with the player");
        return gear;
    }

    /// <summary>The player's clan counts on this piece.</summary>
    public static bool Defends(this Request request, GearItem gear) =>
        request.Accounts.Clans.Of(request.Account.MemberIdx) != null && request.Account.Get<ClanFighter>().Defence.Gloves.Contains(gear.sn);

    /// <summary>Takes gold, or diamonds in its place when the player chose so.</summary>
    public static void PayGold(this Request request, long gold)
    {
        if (request.Get("PRICE_IS_CASH", false))
            request.Account.Pay(RewardTypes.REWARD_CASH, CommonLogicFunc.GetCurrencyExchangeDiaCost((int)gold));
        else
            request.Account.Pay(RewardTypes.REWARD_GOLD, gold);
    }

    /// <summary>How much is left of some things.</summary>
    public static void TellMaterials(this Request request, IEnumerable<int> items) =>
        request.Tell("PRICE_ITEM_LIST", items.Distinct().Select(request.Bag().Find).OfType<InventoryItem>().ToList());

    /// <summary>Somebody works for the player who knows about gear.</summary>
    public static bool HasGearStaff(this Account account) => StaffMembers.IsActive(account, StaffOptionType.IncreaseUpgradeEffect);
}
