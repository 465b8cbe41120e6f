using Game.Features.Shop.Counter;
using Game.Resources.Pictures;

namespace Game.Features.Shop.Draws;

/// <summary>A machine: all that may come out, how likely it is, and what a draw costs.</summary>
public sealed class UIGachaPopup : UIPopupActivity
{
    /// <summary>That of the shop, and that for friend points.</summary>
    public const int Machine = 1, OfFriends = 2;

    /// <summary>Stands in the place of the shop's machine for players of higher levels.</summary>
    const int OfChampions = 3;

    const string NAME = "GachaPopup";

    static readonly IntentKey<int> GACHA = new();

    List<GachaPriceItem> _prices = [];
    int _machine;
    bool _isDrawing;

    public UILabel _title = null!, desc = null!, bonus = null!;

    /// <summary>What a poster shows, and how much cheaper the next draw is.</summary>
    public UITexture banner = null!;
    public UIPriceSale sale = null!;
    public GachaPrize[] prizes = [];

    /// <summary>For money, and for a ticket.</summary>
    public UIPriceItem price = null!, ticket = null!;
    public ButtonRow Foot = null!;

    /// <summary>What a draw costs in money, and what it costs without a sale.</summary>
    GachaPriceItem? Money => _prices.Find(row => row is { PriceItemId: 0, IsDiscountSales: true }) ?? Usual;

    GachaPriceItem? Usual => _prices.Find(row => row is { PriceItemId: 0, IsDiscountSales: false });

    /// <summary>The ticket that pays one, too.</summary>
    GachaPriceItem? Paper => _prices.Find(row => row.PriceItemId != 0);

    public static void Show(int machine) => UIPopupUtil.ShowPopup(NAME, new() { { GACHA, machine } });

    public override void OnCreate(Intent it)
    {
        _machine = it.Get(GACHA);
        (_title.text, banner.mainTexture) = ("", null);
        sale.SetSale(0);
        price.sceneObject.active = false;
        ticket.sceneObject.active = false;
        bonus.text = "";
        desc.text = "";
        prizes.SafeSetActives(false);
        Refresh();
    }

    public void OnClickPrice() => Draw(Money);

    public void OnClickTicket() => Draw(Paper);

    void Refresh()
    {
        TellPrices();
        CountTickets();
    }

    void TellPrices() => GachaService.DownloadGachaInfo((result, shop, table) =>
    {
        if (isGone || !result.isSuccess || shop?.Values.FirstOrDefault(all => all.Count > 0) is not { } prices)
            return;

        _prices = prices;
        _title.SetTextWithId(prices[0].GachaName);
        ShowBanner(prices[0].GachaShopImageUrl);
        desc.SetTextWithId(prices[0].DisplayGameItemText);
        bonus.text = (prices[0].BonusSalesCount > 0 ? StringTable.Instance.Format("Gacha_Bonus", prices[0].BonusSalesCount)
            : StringTable.Instance.Format("Gacha_Points", AccountDataManager.WealthData?.friendPoint ?? 0)) ?? "";
        var items = table?.GetValueOrDefault(prices[0].GachaIdx) ?? [];
        for (var i = 0; i < prizes.Length; i++)
            prizes[i].Show(items.ElementAtOrDefault(i));

        if (Money is { } money)
        {
            price.sceneObject.active = Foot.repositionNow = true;
            price.SetPrice(money.PriceType, money.PriceAmount);
            sale.SetSale(Usual is { PriceAmount: > 0 } usual ? 100 - (100 * money.PriceAmount / usual.PriceAmount) : 0);
        }
    }, _machine == Machine ? [Machine, OfChampions] : [_machine]);

    void ShowBanner(string name)
    {
        if (banner.mainTexture == null && CommonResource.Instance.Resources.GetValueOrDefault(name) is { } address)
            banner.DownloadTexture(address);
    }

    /// <summary>Whoever has none needs no button for them.</summary>
    void CountTickets() => GachaService.GetUserTicketHoldings((_, tickets) =>
    {
        if (isGone || Paper is not { } paper)
            return;
        ticket.sceneObject.active = tickets?.GetValueOrDefault(paper.PriceItemId)?.TicketHoldingAmount >= paper.PriceAmount;
        ticket.SetPrice(paper.PriceItemId, paper.PriceAmount);
        Foot.repositionNow = true;
    });

    void Draw(GachaPriceItem? chosen)
    {
        if (chosen == null || _isDrawing || chosen.PriceItemId == 0 && !UIPopupShortcut.CheckMoney(chosen.PriceAmount, chosen.PriceType))
            return;

        _isDrawing = true;
        GachaService.BuyGachaItem(chosen.GachaIdx, chosen.PriceId, (result, rewards, more) =>
        {
            _isDrawing = false;
            if (result.isSuccess)
                ToastCommonRewardIcon.Create(RewardItem.SumUp([.. rewards ?? [], .. more != null ? [more.Reward] : Array.Empty<RewardItem>()])).ShowCommonRewardIcon();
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
