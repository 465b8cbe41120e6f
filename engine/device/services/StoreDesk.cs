using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>
/// The store of a desktop: a window asks what the payment shall do, and nothing is charged. Its prices stand in
/// <c>content/store.yaml</c>. What was bought and not confirmed is kept through restarts.
/// </summary>
public sealed class StoreDesk : IStoreDesk
{
    const string PendingKey = "store/pending";

    readonly List<StoreProduct> _products = [];
    readonly Dictionary<string, string> _pending = ReadPending();       // receipts by product
    IStoreClient? _client;

    /// <summary>Answers in place of the player, for runs without one; null: the window asks.</summary>
    public PaymentAnswer? answer { get; set; }

    public IReadOnlyList<StoreProduct> products => _products;

    public void Start(IEnumerable<string> productIds, IStoreClient client)
    {
        _client = client;
        Add(productIds);
        var old = _pending.ToArray();
        MainThread.Post(() =>
        {
            client.OnInitialized(this);
            foreach (var (id, receipt) in old)
            {
                Add([id]);
                if (Find(id) is { } product)
                    HandOver(new(product, receipt));
            }
        });
    }

    public void Fetch(IEnumerable<string> productIds, Action done, Action<string> failed)
    {
        Add(productIds);
        MainThread.Post(done);
    }

    public void Buy(string productId)
    {
        if (Find(productId) is not { } product)
            Fail(null, PurchaseFailure.ProductUnavailable);
        else if (_pending.ContainsKey(productId))
            Fail(product, PurchaseFailure.AlreadyPending);
        else if (answer == null && DeviceScreen.Open<StoreWindow>("StoreWindow") is { } window)
            window.Ask(product, given => Pay(product, given));
        else
            Pay(product, answer ?? PaymentAnswer.Buy);
    }

    public void Confirm(StoreProduct product)
    {
        if (_pending.Remove(product.id))
            KeepPending();
    }

    void Pay(StoreProduct product, PaymentAnswer given)
    {
        if (given != PaymentAnswer.Buy)
        {
            Fail(product, given == PaymentAnswer.Cancel ? PurchaseFailure.Cancelled : PurchaseFailure.PaymentDeclined);
            return;
        }
        var receipt = $$"""{"orderId":"{{Guid.NewGuid():N}}","productId":{{JsonSerializer.Serialize(product.id)}},"purchaseState":0}""";
        _pending[product.id] = receipt;
        KeepPending();
        MainThread.Post(() => HandOver(new(product, receipt)));
    }

    void HandOver(StorePurchase purchase)
    {
        if (_client?.ProcessPurchase(purchase) == PurchaseAnswer.Complete)
            Confirm(purchase.product);
    }

    void Fail(StoreProduct? product, PurchaseFailure reason) => MainThread.Post(() => _client?.OnPurchaseFailed(product, reason));

    StoreProduct? Find(string id) => _products.Find(p => p.id == id);

    void Add(IEnumerable<string> ids)
    {
        var prices = AssetLoader.Load<DataValue>("store");
        foreach (var id in ids)
        {
            if (Find(id) != null || prices?[id] is not { } row)
                continue;
            var (price, currency) = (row["price"]?.To<float>() ?? 0, row["currency"]?.text ?? "USD");
            var number = ((decimal)price).ToString("0.00", CultureInfo.InvariantCulture);
            _products.Add(new(id, row["title"]?.text ?? id, row["description"]?.text ?? "", $"{currency} {number}", currency, decimal.Parse(number, CultureInfo.InvariantCulture)));
        }
    }

    void KeepPending()
    {
        LocalStore.SetText(PendingKey, JsonSerializer.Serialize(_pending));
        LocalStore.Save();
    }

    static Dictionary<string, string> ReadPending() =>
        JsonSerializer.Deserialize<Dictionary<string, string>>(LocalStore.GetText(PendingKey, "{}")) ?? [];
}

public enum PaymentAnswer { Buy, Cancel, Fail }

/// <summary>Stands in place of a payment.</summary>
sealed class StoreWindow : SceneComponent
{
    public UILabel product = null!, price = null!;
    public PushButton buy = null!, cancel = null!, fail = null!;
    Action<PaymentAnswer>? _answered;

    public void Ask(StoreProduct offered, Action<PaymentAnswer> answered)
    {
        (product.text, price.text, _answered) = (offered.title, offered.priceText, answered);
        buy.onClick.Add(() => Answer(PaymentAnswer.Buy));
        cancel.onClick.Add(() => Answer(PaymentAnswer.Cancel));
        fail.onClick.Add(() => Answer(PaymentAnswer.Fail));
    }

    void Answer(PaymentAnswer given)
    {
        var answered = _answered;
        _answered = null;
        answered?.Invoke(given);
        sceneObject.Destroy();
    }
}
