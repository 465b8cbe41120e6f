/*
 * Times how long the shop needs to build one category of 200 products and step one frame. The
 * game, its "screens" stage and the shop panel are set up first, outside the stopwatch, because
 * the shelf is built into the grid of a tab that has to exist by then.
 */
using System.Diagnostics;

namespace Bench;

/// <summary>From the press on its tab to the end of the frame in which a shelf of 200 products stands there. The drawing is not counted.</summary>
public sealed class ShelfFigure : IFigure
{
    const int Products = 200;

    public string Name => "a shelf of 200 products, ms";

    /// <summary>Nobody takes that for a pause.</summary>
    public double Limit => 100;

    public double Measure()
    {
        Game.GameAssembly.Load();
        using var loop = new GameLoop(new() { contentFolder = ContentBuild.Run(Desktop.Play.FindCheckout()!).Folder, seed = 1 });
        Desktop.Stages.Find("screens")!.Open();
        var walk = SceneObject.FindFirst<Desktop.ScreenWalk>()!;
        loop.Step(1 / 60f);
        walk.Show(Enumerable.Range(0, walk.Count).First(place => walk.NameOf(place).Equals("UIShopPanel", StringComparison.OrdinalIgnoreCase)));
        loop.Step(1 / 60f);

        var row = ShopPurchaseTable.Instance.shopTableData[ShopCategory.GOLD].First(row => row.used);
        // ShopProductInfo takes a parsed answer, so the products go through JSON and back. All 200
        // repeat one used row and differ only in their order.
        var answer = JsonData.Parse(JsonMapper.ToJson(new Dictionary<string, List<ShopProductData>>
        {
            ["GOLDPRODUCT_LIST"] = [.. Enumerable.Range(1, Products).Select(order => new ShopProductData { order = order, productId = row.productID })],
        }))!;
        var products = new ShopManager.ShopProductInfo(answer);
        var tab = SceneObject.FindFirst<UIShopTab>()!.grid;

        // The fastest of 40 rounds counts, which drops first runs and disturbances by the machine.
        // Each shelf is destroyed after its time is taken, so that they do not pile up.
        return Enumerable.Range(0, 40).Min(_ =>
        {
            var watch = Stopwatch.StartNew();
            var shelf = UIShopOrder.CreateCategory(tab, ShopCategory.GOLD, products)!;
            loop.Step(1 / 60f);
            var time = watch.Elapsed.TotalMilliseconds;
            shelf.sceneObject.Destroy();
            return time;
        });
    }
}
