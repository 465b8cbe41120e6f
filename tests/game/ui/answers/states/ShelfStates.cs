using Game.Features.Shop;
using Game.Features.Shop.Counter;

namespace Game.Tests.UI.Answers.States;

/// <summary>For those who go to the shop.</summary>
public abstract class ShelfStates : ScreenStates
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
    }
}
