namespace Server;

/// <summary>Tickets that let the player choose one thing of several.</summary>
public sealed class GearChoices : IFeature
{
    public void AddTo(RequestTable table) => table.On(ZRServiceAddress.url_RequestUseGearSelect, Use);

    /// <summary>The bag of the player shows what is used up, too.</summary>
    public void AddGameData(Request request) => request.Tell("USER_CATALOG_ITEM_VIEW_LIST", Tickets(request).Concat(request.Account.Get<Bag>().Items
        .Where(item => ConsumeItemTable.Instance.Get(item.id) is { Inventory: true })
        .Select(item => new CatalogItemView { CatalogItemType = CatalogItemType.ConsumeItem, ItemId = item.id, ItemValue = item.ItemValue })).ToList());

    public void AddChanges(Request request)
    {
        if (request.Account.HasChanged<ChoiceTickets>())
            request.Tell("USER_CATALOG_ITEM_VIEW_LIST", Tickets(request));
    }

    static void Use(Request request)
    {
        var ticket = GearSelectTable.Instance.GetGearSelectData(request.Int("CATALOG_ID"));
        request.Require(ticket != null, "There is no such ticket");
        var count = request.Int("COUNT", 1, Math.Max(1, ticket!.ItemOpenLimit));
        var wish = request.Int("ITEM_ID");
        var good = GearSelectTable.Instance.GetGearSelectListDatas(ticket.GroupID)?.Find(good => good.ItemID == wish);
        request.Require(good != null, "That is not on offer");
        request.Require(request.Account.Change<ChoiceTickets>().TryTake(ticket.ID, count), "The player has too few tickets", ExceptionCodes.GAME_ITEM_CONSUME_NOT_ENOUGH_ITEM_COUNT);

        var type = ticket.Type == "BIO_GEAR" ? RewardTypes.REWARD_BIO : RewardTypes.REWARD_ITEM;
        request.Tell("REWARD_LIST", request.Account.Give(new RewardItem(type, wish, good!.Value * count), request.Now));
        request.TellAccount();
    }

    static List<CatalogItemView> Tickets(Request request) => request.Account.Get<ChoiceTickets>().Owned.ConvertAll(ticket => new CatalogItemView(ticket));
}

/// <summary>The tickets of the player.</summary>
public sealed class ChoiceTickets
{
    [JsonAttrib] public List<CatalogItem> Owned { get; set; } = [];

    public void Add(int id, int count)
    {
        if (Owned.Find(ticket => ticket.ItemId == id) is { } known)
            known.ItemValue += count;
        else
            Owned.Add(new() { CatalogItemType = CatalogItemType.GearSelectItem, ItemId = id, ItemValue = count });
    }

    public bool TryTake(int id, int count)
    {
        if (Owned.Find(ticket => ticket.ItemId == id) is not { } known || known.ItemValue < count)
            return false;

        known.ItemValue -= count;
        return true;
    }
}
