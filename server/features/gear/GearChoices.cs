namespace Server;

/// <summary>Tickets that let the player choose one thing of several.</summary>
public sealed class GearChoices : IFeature
{
    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_RequestUseGearSelect, Use);
        table.On(ZRServiceAddress.url_readGearSelectMail, TakeFromLetter);
    }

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
        var (ticket, good) = Wish(request, request.Int("CATALOG_ID"), request.Int("ITEM_ID"));
        var count = request.Int("COUNT", 1, Math.Max(1, ticket.ItemOpenLimit));
        request.Require(request.Account.Change<ChoiceTickets>().TryTake(ticket.ID, count), "The player has too few tickets", ExceptionCodes.GAME_ITEM_CONSUME_NOT_ENOUGH_ITEM_COUNT);
        request.Tell("REWARD_LIST", request.Account.Give(RewardOf(ticket, good, count), request.Now));
    }

    /// <summary>Some letters let the player choose what they bring.</summary>
    static void TakeFromLetter(Request request)
    {
        var letter = MailBox.Find(request);
        request.Require(letter.RewardItemType == RewardTypes.REWARD_GEAR_SELECT, "The letter leaves no choice");
        var (ticket, good) = Wish(request, letter.RewardItemID, request.Int("GEAR_ID"));
        request.Account.Change<LetterBox>().Letters.Remove(letter);
        request.Tell("REWARD_INFO", request.Account.Give(RewardOf(ticket, good, Math.Max(1, letter.RewardItemValue)), request.Now)[0]);
    }

    static (GearSelectCatalogue ticket, GearSelectListData good) Wish(Request request, int id, int item)
    {
        var ticket = GearSelectTable.Instance.GetGearSelectData(id);
        var good = GearSelectTable.Instance.GetGearSelectListDatas(ticket?.GroupID ?? 0)?.Find(good => good.ItemID == item);
        request.Require(good != null, "That is not on offer");
        return (ticket!, good!);
    }

    static RewardItem RewardOf(GearSelectCatalogue ticket, GearSelectListData good, int count) =>
        new(ticket.Type == eSelectCatalogueType.BIO_GEAR ? RewardTypes.REWARD_BIO : RewardTypes.REWARD_ITEM, good.ItemID, good.Value * count);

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
