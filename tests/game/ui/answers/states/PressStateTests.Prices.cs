using Engine;

namespace Game.Tests.UI.Answers.States;

public sealed partial class PressStateTests        // PressStateTests.Prices.cs: what is just enough for each button
{
    /// <summary>Each place where something may be sold, and the way there.</summary>
    readonly List<(string What, Action Open)> _shops = [];

    /// <summary>While everything is in the sale, whoever has exactly what stands on a button gets for it what the rich get, and with one less he doesn't.</summary>
    [TearDown]
    public void ExactlyThePriceIsEnough()
    {
        if (TestContext.CurrentContext.Result.FailCount > 0)
            return;

        EventManager.instance.listSaleEvent.AddRange(Enum.GetValues<SaleEvent_Type>()
            .Select(kind => new Sale_Event_Info { event_type = $"{kind}", discount_rate = 50, start_date = In(-1), end_date = In(99) }));
        var (known, wrong) = (new HashSet<string>(), new List<string>());
        foreach (var (what, open) in _shops)
        {
            Return(open);
            foreach (var (button, price) in Things().SelectMany(PricesOf).Where(one => known.Add($"{Top.name} {one}")).ToArray())
                if (Buy(open, button, price, 2 * price.VALUE) is { Length: > 0 } bought && (Buy(open, button, price, price.VALUE) != bought || Buy(open, button, price, price.VALUE - 1) == bought))
                    wrong.Add($"{what}, {button} for {SeenPrices.Write([price])}");
        }
        Assert.That(wrong, Is.Empty);

        static IEnumerable<(string, RewardItem)> PricesOf((string Path, SceneObject Node) thing) =>
            thing.Node.Get<UICustomButton>() is { isEnabled: true } button ? button.Prices.Where(price => price.VALUE > 0).Select(price => (thing.Path, price)) : [];
    }

    /// <summary>What somebody with so much in his purse asks for at that price; empty for nothing.</summary>
    string Buy(Action open, string button, RewardItem price, int purse)
    {
        Return(open);
        Hold(price, purse);
        var (asked, pressed) = (_server.calls.Count, ThingOf(button));

        // Some ask first whether he is sure.
        for (var turn = 0; turn < 2 && pressed != null; turn++)
        {
            pressed.Send("OnClick");
            Wait();
            if (_server.calls.Skip(asked).LastOrDefault(call => $"{call.Body[SeenPrices.Key]}" == SeenPrices.Write([price]) && !call.Path.EndsWith("List", StringComparison.Ordinal)) is { } paid)
                return paid.Path;
            pressed = _screens.popups.CurPopup?.sceneObject.AllBelow<UICustomButton>().Find(one => one is { isEnabled: true, normalSprite: "main", sceneObject.isShown: true })?.sceneObject;
        }
        return "";
    }

    static void Hold(RewardItem price, int amount)
    {
        var wealth = AccountDataManager.WealthData!;
        if (price.TYPE == RewardTypes.REWARD_GYM_POINT)
            wealth.InitPlayerWealthGymPoint(new() { gym_point = amount });
        else if (price.TYPE == RewardTypes.REWARD_SCOIN)
            wealth.InitPlayerWealth(new() { SCoin = amount });
        else if (price.ID > 0 && QuorinsInventory.Find(price.ID) is InventoryItem item)
            item.ItemValue = amount;
        else
            AccountDataManager.instance.ResetData(JsonData.Parse($$"""{ "{{(price.TYPE == RewardTypes.REWARD_CASH ? "CASH" : "GOLD")}}": {{amount}} }"""));
    }
}
