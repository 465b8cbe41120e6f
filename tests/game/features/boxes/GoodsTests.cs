using Game.Tests.Net;

namespace Game.Tests.Features;

/// <summary>What the shop has today, and what a box brings that is new.</summary>
public sealed class GoodsTests : ClientTests
{
    const int Belt = 55, Product = 11001;

    [TearDown]
    public void End()
    {
        ShopPurchaseTable.Instance.shopitems.Remove(Product);
        ShopService.ResetShopProductData();
    }

    /// <summary>Other screens lead to the shop for what it has. Two belts lie there, behind a place that is open.</summary>
    [TestCase(0, true)]
    [TestCase(1, true)]
    [TestCase(2, false)]
    public void WhatIsBoughtUpIsNotForSale(int bought, bool expected)
    {
        ShopPurchaseTable.Instance.shopitems[Product] = new RotationProductData { productID = Product, itemID = Belt, limitCount = 2, used = true };
        Ask(new() { rotationProductId_1 = Product, rotationProductBuyCount_1 = bought });

        Assert.That(ShopManager.instance.IsForSale(Belt), Is.EqualTo(expected ? ShopCategory.ROTATION : null));
    }

    [Test]
    public void TheShelvesAreAskedForAgainAfterTenMinutesAndOnTheNextDay()
    {
        Clock.SkipTime(CommonUtil.UTCNow.Date.AddDays(1).AddHours(12) - CommonUtil.UTCNow);
        List<int> asked = [];
        foreach (var wait in new[] { 0, 9, 2, 8, 11 * 60 + 36, 5 })
        {
            Clock.SkipTime(TimeSpan.FromMinutes(wait));
            Ask(new());
            asked.Add(_client.server.calls.Count(call => call.Path == ZRServiceAddress.url_requestShopProductList));
        }

        Assert.That(asked, Is.EqualTo(new[] { 1, 1, 2, 2, 3, 4 }), "at 12:00, 12:09, 12:11, 12:19, 23:55 and midnight");
    }

    /// <summary>Of two the first one; nothing that he had, and nothing that came in place of something else.</summary>
    [Test]
    public void APieceIsNewOnce()
    {
        const int Frame = 901;
        ItemTable.Items[Frame] = new() { itemID = Frame, thirdPartyData = GameItemCategory.FRAME };
        var marks = new NewMarks();
        GameItemReward frame = new(RewardTypes.REWARD_PROFILE, Frame, 1), instead = new(frame) { OriginalItemId = 7 };

        Assert.That(new[] { instead, frame, frame }.Select(marks.IsNew), Is.EqualTo(new[] { false, true, false }));
    }

    [Test]
    public void AStoryIsToldOnce()
    {
        var told = 0;
        StorytellingManager.SaveStorytellingData(5);
        StorytellingManager.PlayStorytelling(5, () => told++);
        Assert.That(told, Is.EqualTo(1), "he goes on at once");
    }

    void Ask(ShopRotationInfoData shelf)
    {
        _client.server.onRequest = (_, _) => $$"""{"RESULT":0,"ROTATIONPRODUCT_LIST":{{JsonMapper.ToJson(shelf)}}}""";
        ShopService.RequestShopProductData((_, _) => { });
        _client.Run();
    }
}
