using Engine.Tests;

namespace ContentBuilder.Tests;

/// <summary>What the desktop does in place of a phone's services.</summary>
public sealed class ServiceTests
{
    TestCheckout _checkout = null!;
    TestFolder _folder = null!;
    string _content = "";

    [SetUp]
    public void Prepare()
    {
        _checkout = new() { ["content/store.yaml"] = "gold_1: { title: A purse of gold, price: 4.99, currency: EUR, KR: { price: 7500, currency: KRW } }" };
        _folder = new();
        _content = _checkout.Build([new Data.DataStep()]).Folder;
    }

    [TearDown]
    public void CleanUp()
    {
        _checkout.Dispose();
        _folder.Dispose();
    }

    TestLoop Start(string country = "US") =>
        new(new() { contentFolder = _content, userFolder = _folder.path, device = new Dictionary<string, string> { ["country"] = country } });

    sealed class Client : IStoreClient
    {
        public readonly List<string> heard = [];
        public StorePurchase? purchase;

        public void OnInitialized(IStoreDesk store) => heard.Add($"ready, {store.products.Count} for {store.products[0].priceText}");
        public void OnInitializeFailed(string reason) => heard.Add(reason);
        public void OnPurchaseFailed(StoreProduct? product, PurchaseFailure reason) => heard.Add($"failed {(int)reason}");

        public PurchaseAnswer ProcessPurchase(StorePurchase bought)
        {
            heard.Add($"bought {bought.product.id}");
            purchase = bought;
            return PurchaseAnswer.Pending;
        }
    }

    [Test]
    public void APurchaseComesBackUntilItIsConfirmed()
    {
        using (var loop = Start())
        {
            var client = new Client();
            Services.store.Start(["gold_1", "unknown"], client);
            Assert.That(client.heard, Is.Empty);
            ((StoreDesk)Services.store).answer = PaymentAnswer.Cancel;
            Services.store.Buy("gold_1");
            ((StoreDesk)Services.store).answer = PaymentAnswer.Buy;
            Services.store.Buy("gold_1");
            loop.Step(frames: 2);
            Assert.That(client.heard, Is.EqualTo(new[] { "ready, 1 for EUR 4.99", "failed 4", "bought gold_1" }));
        }
        for (var start = 0; start < 2; start++)
        {
            using var loop = Start();
            var client = new Client();
            Services.store.Start(["gold_1"], client);
            loop.Step();
            Assert.That(client.heard.Contains("bought gold_1"), Is.EqualTo(start == 0));
            if (start == 0)
                Services.store.Confirm(client.purchase!.product);
        }
    }

    [TestCase("US", "EUR 4.99")]
    [TestCase("KR", "₩7,500")]
    public void ACountryHasPricesOfItsOwn(string country, string price)
    {
        using var loop = Start(country);
        Services.store.Start(["gold_1"], new Client());
        Assert.That(Services.store.products.Single().priceText, Is.EqualTo(price));
    }

    [Test]
    public void AFilmRewardsThoseWhoSeeItsEnd()
    {
        using var loop = Start();
        var heard = "";
        var film = Services.film;
        film.onAvailabilityChanged += there => heard += $"there {there} ";
        film.onOpened += () => heard += "opened ";
        film.onRewarded += () => heard += "rewarded ";
        film.onClosed += () => heard += "closed ";
        film.Start("key");
        loop.Step();
        film.Show("mail");
        Clock.scale = 0;
        loop.Step(1, frames: 6);
        Assert.That(heard, Is.EqualTo("there True opened rewarded closed "));
    }

    [Test]
    public void NoticesComeAtTheirTime()
    {
        using var loop = Start();
        var notices = Services.notifications;
        notices.Schedule(1, "Training", "is over", 60);
        notices.Schedule(2, "Box", "is here", 120);
        notices.Schedule(1, "Training", "is over", 90);
        loop.Step(100);
        Assert.That(notices.scheduled.Select(n => n.id), Is.EqualTo(new[] { 2 }));
        notices.CancelAll();
        Assert.That(notices.scheduled, Is.Empty);

        Services.partners.Tell("analytics", "login", new Dictionary<string, object> { ["channel"] = "guest" });
        Assert.That(File.ReadAllText(Path.Combine(_folder.path, "partners.log")), Does.Contain("\"channel\":\"guest\""));
    }
}
