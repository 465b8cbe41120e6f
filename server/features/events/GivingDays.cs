namespace Server;

/// <summary>
/// Days that give something back: a part of the diamonds spent in the shop, a second box with the first one, or a drink for whoever comes. All
/// of it comes by letter.
/// </summary>
public sealed class GivingDays : IFeature, IHearsDeeds, IHappens
{
    const string CashbackText = "Mail_Cashback", OnePlusText = "Mail_OnePlus", LoginText = "Mail_LoginGift", Visit = "login gift";

    /// <summary>Of the diamonds, in percent.</summary>
    const int Returned = 20;

    /// <summary>The product that comes twice, once for each player.</summary>
    public const int Doubled = 20002;

    static readonly RewardItem _drink = new(RewardTypes.REWARD_ITEM, 90003, 1);

    /// <summary>Diamonds were spent in the shop.</summary>
    public static void Note(Account account, long diamonds)
    {
        var day = Calendar.At(SeasonKind.Cashback, account.Now);
        if (!day.IsOn(account.Now) || diamonds <= 0)
            return;

        var spent = account.Change<SpentDiamonds>();
        (spent.Season, spent.Diamonds) = (day.Number, spent.Diamonds + diamonds);
    }

    public void AddTo(RequestTable table)
    {
    }

    public void AddGameData(Request request)
    {
        var account = request.Account;
        if (Calendar.At(SeasonKind.LoginGift, account.Now).IsOn(account.Now) && account.CountOf(Visit, Period.Day) == 0)
        {
            account.Count(Visit, Period.Day);
            account.Post(LoginText, _drink);
        }
    }

    public void Hear(Account account, Deed deed, long amount, int detail)
    {
        var day = Calendar.At(SeasonKind.OnePlus, account.Now);
        if (deed != Deed.BuyProduct || !day.IsOn(account.Now) || account.Get<SpentDiamonds>().Doubled == day.Number
            || BoxProductTable.Items.GetValueOrDefault(Doubled) is not { } box || detail != Doubled && !IsPick(detail, box.boxID))
            return;

        account.Change<SpentDiamonds>().Doubled = day.Number;
        account.Post(OnePlusText, new(RewardTypes.REWARD_BOX, box.boxID, 1));
    }

    public DateTime Next(Account account) => account.Get<SpentDiamonds>() is { Diamonds: > 0 } spent ? Calendar.Of(SeasonKind.Cashback, spent.Season).End : DateTime.MaxValue;

    public void Happen(Account account, DateTime due)
    {
        var spent = account.Change<SpentDiamonds>();
        if (spent.Diamonds * Returned / 100 is > 0 and var back)
            account.Post(CashbackText, new(RewardTypes.REWARD_CASH, 0, (int)back));
        spent.Diamonds = 0;
    }

    /// <summary>The same box may lie on the shelf of the day.</summary>
    static bool IsPick(int product, int box) => RotationProductTable.Instance.Get(product) is { itemType: RewardTypes.REWARD_BOX } pick && pick.itemID == box;
}

/// <summary>What a player has spent while a part of it comes back, and whether his second box came.</summary>
public sealed class SpentDiamonds
{
    [JsonAttrib] public int Season { get; set; }
    [JsonAttrib] public long Diamonds { get; set; }

    /// <summary>The event that gave him one.</summary>
    [JsonAttrib] public int Doubled { get; set; }
}
