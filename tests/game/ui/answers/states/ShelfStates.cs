using System.Text.RegularExpressions;
using Engine;
using Game.Features.Shop;
using Game.Features.Shop.Counter;

namespace Game.Tests.UI.Answers.States;

/// <summary>For those who go to the shop.</summary>
public abstract partial class ShelfStates : ScreenStates
{
    private protected const string Shop = "UIShopPanel";

    [SetUp]
    public void Ask() => _readsReasons = true;

    /// <summary>A product on its shelf, which lies on the sheet too.</summary>
    private protected void ShowShelf(ShopCategory shelf, int product, string state, params (string Key, object Value)[] told)
    {
        var answer = JsonData.Parse($$"""{ {{string.Join(", ", told.Select(one => $"\"{one.Key}\": {JsonMapper.ToJson(one.Value)}"))}} }""");
        ShopManager.instance.RefreshTermProduct(answer);
        ShopService.ResetShopProductData();
        Answer(told);
        ShopService.RequestShopProductData((_, _) => { });
        Wait();
        Show(Shop, $"{shelf}, {state}", () =>
        {
            Wait();
            UIMainShopPanel.Open(shelf, product);
        }, told);
        StandThere(state);
    }

    /// <summary>Whoever takes his time finds all as it was, though the shop would be asked anew by now. Only what is told of time is another.</summary>
    void StandThere(string state)
    {
        var (seen, now) = (Look(), Clock.utcNow);
        Clock.SkipTime(TimeSpan.FromMinutes(15));
        _screens.Step(0.6f);
        var cards = Top.AllBelow<UIShopProductBase>();
        foreach (var card in cards)
            card.RefreshSlotUI();
        _screens.Step();

        // Cards with a clock are told anew each second, and a new price takes no click.
        Assert.That(cards.Where(card => card.priceItem.button is { isTooNew: true }).Select(card => card.productId), Is.Empty, state);
        Assert.That(Looks.Changes(seen, Look()), Is.Empty, $"{state}, a quarter of an hour later");
        Clock.SkipTime(now - Clock.utcNow);

        Dictionary<string, string> Look() => Looks.InFull(Top).ToDictionary(one => one.Key, one => Span().Replace(one.Value, "a while"));
    }

    [GeneratedRegex(@"\d+ (d|h|min|s)\b( \d+ (h|min|s)\b)?")]
    private static partial Regex Span();
}
