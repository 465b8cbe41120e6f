namespace Game.Tests.UI;

public sealed class PriceTests
{
    [Test]
    public void ItShowsAtOnceThatThePlayerCanPayNow()
    {
        using var screens = new TestScreens();
        var account = AccountDataManager.instance;
        account.Init(new Intent());
        var price = new SceneObject("Price", screens.root).Add<UIPriceItem>();
        var label = price.sceneObject.Add<UILabel>();
        price.labelAmount = price.sceneObject.Add<UILabelHelper>();
        var usual = label.color;

        account.ResetData(JsonData.Parse("""{ "GOLD": 20 }"""));
        price.SetPrice(RewardTypes.REWARD_GOLD, 100);
        Assert.That(label.color, Is.EqualTo(price.tooDear));

        account.ResetData(JsonData.Parse("""{ "GOLD": 100 }"""));
        Assert.That(label.color, Is.EqualTo(usual));
    }
}
