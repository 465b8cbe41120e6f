namespace Game.Features.Shop.Draws;

/// <summary>A machine: all that may come out, how likely it is, and what a draw costs.</summary>
public sealed class UIGachaPopup : UIPopupActivity
{
    /// <summary>That of the shop, and that for friend points.</summary>
    public const int Machine = 1, OfFriends = 2;

    const string NAME = "GachaPopup";

    static readonly IntentKey<int> GACHA = new();

    List<GachaPriceItem> _prices = [];
    int _machine;
    bool _isDrawing;

    public UILabel _title = null!, desc = null!, bonus = null!;
    public GachaPrize[] prizes = [];

    /// <summary>For money, and for a ticket.</summary>
    public UIPriceItem price = null!, ticket = null!;

    /// <summary>What a draw costs in money.</summary>
    GachaPriceItem? Money => _prices.Find(row => row.PriceItemId == 0);

    /// <summary>The ticket that pays one, too.</summary>
    GachaPriceItem? Paper => _prices.Find(row => row.PriceItemId != 0);

    public static void Show(int machine) => UIPopupUtil.ShowPopup(NAME, new() { { GACHA, machine } });

    public override void OnCreate(Intent it)
    {
        _machine = it.Get(GACHA);
        _title.SetTextWithId(_machine == OfFriends ? "Gacha_Friends" : "Gacha_Machine");
        (price.sceneObject.active, ticket.sceneObject.active, bonus.text, desc.text) = (false, false, "", "");
        foreach (var prize in prizes)
            prize.sceneObject.active = false;
        Refresh();
    }

    public override void OnClose()
    {
    }

    public void OnClickPrice() => Draw(Money);

    public void OnClickTicket() => Draw(Paper);

    void Refresh() => GachaService.DownloadGachaInfo((result, shop, table) =>
    {
        if (isGone || !result.isSuccess || shop?.GetValueOrDefault(_machine) is not { Count: > 0 } prices)
            return;

        _prices = prices;
        desc.SetTextWithId(prices[0].DisplayGameItemText);
        bonus.text = (prices[0].BonusSalesCount > 0 ? StringTable.Instance.Format("Gacha_Bonus", prices[0].BonusSalesCount)
            : StringTable.Instance.Format("Gacha_Points", AccountDataManager.WealthData?.friendPoint ?? 0)) ?? "";
        var items = table?.GetValueOrDefault(_machine) ?? [];
        for (var i = 0; i < prizes.Length; i++)
            prizes[i].Show(items.ElementAtOrDefault(i));

        if (Money is { } money)
        {
            price.sceneObject.active = true;
            price.SetPrice(money.PriceType, money.PriceAmount);
        }
        CountTickets();
    }, [_machine]);

    /// <summary>Whoever has none needs no button for them.</summary>
    void CountTickets() => GachaService.GetUserTicketHoldings((_, tickets) =>
    {
        if (isGone || Paper is not { } paper)
            return;
        ticket.sceneObject.active = tickets?.GetValueOrDefault(paper.PriceItemId)?.TicketHoldingAmount >= paper.PriceAmount;
        ticket.SetPrice(paper.PriceItemId, paper.PriceAmount);
    });

    void Draw(GachaPriceItem? chosen)
    {
        if (chosen == null || _isDrawing)
            return;

        _isDrawing = true;
        GachaService.BuyGachaItem(chosen.GachaIdx, chosen.PriceId, (result, rewards, more) =>
        {
            _isDrawing = false;
            if (result.isSuccess)
                ToastCommonRewardIcon.Create([.. rewards ?? [], .. more != null ? [more.Reward] : Array.Empty<RewardItem>()]).ShowCommonRewardIcon();
            if (!isGone)
                Refresh();
        });
    }
}

/// <summary>Something that may come out, and in how many of a hundred draws.</summary>
public sealed class GachaPrize : SceneComponent
{
    public UICommonRewardIcon_ScrollListItem icon = null!;
    public UILabel chance = null!;

    public void Show(GachaItemSaleInfo? item)
    {
        sceneObject.active = item != null;
        if (item == null)
            return;
        icon.Set(item.Reward);
        chance.text = StringTable.Instance.Format("Common_Percent", item.ProbWeight) ?? "";
    }
}
