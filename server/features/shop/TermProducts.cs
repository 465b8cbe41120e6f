namespace Server;

/// <summary>Products that pay at once and then every day for a while. What a day brings comes by letter, from the day of the purchase on.</summary>
public sealed class TermProducts : IFeature
{
    public void AddTo(RequestTable table)
    {
    }

    public void AddGameData(Request request) => Tell(request);

    public static bool IsRunning(Request request, int productId) =>
        request.Account.Get<BoughtTerms>().All.Exists(term => term.ProductId == productId && term.End > request.Now);

    /// <summary>Begins a term, or makes the one that still runs longer, and answers what comes at once.</summary>
    /// <param name="times">How often that comes.</param>
    public static RewardItem Begin(Request request, TermProductData row, int times)
    {
        SendDue(request);
        var terms = request.Account.Change<BoughtTerms>().All;
        terms.RemoveAll(term => term.End <= request.Now);
        var term = terms.Find(term => term.ProductId == row.productID);
        if (term == null)
            terms.Add(term = new() { ProductId = row.productID, Start = request.Now.Date });
        term.Days += row.Period;
        Tell(request);

        var first = ItemOf(row.productID);
        return new(first.FirstRewardItemType, first.FirstRewardItemID, first.FirstRewardValue * times);
    }

    /// <summary>Sends what all days bring that have come.</summary>
    public static void SendDue(Request request)
    {
        if (!request.Account.Get<BoughtTerms>().All.Exists(term => term.CountDue(request.Now) > 0))
            return;

        foreach (var term in request.Account.Change<BoughtTerms>().All)
        {
            // Nobody loses his other letters because the shop has dropped a product.
            if (TermProductTable.Instance.GetSubItemData(term.ProductId) is not { } item)
                continue;
            for (; term.CountDue(request.Now) > 0; term.PaidDays++)
                request.Account.PostDaily("Mail_Term", new(item.DailyRewardItemType, item.DailyRewardItemID, item.DailyRewardValue));
        }
    }

    static TermProductItem ItemOf(int productId) => TermProductTable.Instance.GetSubItemData(productId)
        ?? throw new Refusal(ExceptionCodes.SHOP_CANNOT_FIND_ITEM_DATA, "The shop has nothing to give for this");

    static void Tell(Request request) => request.Tell("TERMPRODUCT_INFO",
        request.Account.Get<BoughtTerms>().All.Select(term => new TermInfo { id = term.ProductId, expired_datetime = term.End }).ToList());
}

public sealed class BoughtTerms
{
    [JsonAttrib] public List<BoughtTerm> All { get; set; } = [];
}

public sealed class BoughtTerm
{
    [JsonAttrib] public int ProductId { get; set; }
    [JsonAttrib] public DateTime Start { get; set; }
    [JsonAttrib] public int Days { get; set; }
    [JsonAttrib] public int PaidDays { get; set; }

    public DateTime End => Start.AddDays(Days);

    public int CountDue(DateTime now) => Math.Min(Days, (now.Date - Start).Days + 1) - PaidDays;
}
