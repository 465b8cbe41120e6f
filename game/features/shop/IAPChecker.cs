namespace Game.Features.Shop;

/// <summary>Counts how far purchases in the store get, and tells the server when it wants to know.</summary>
public static class IAPChecker
{
    public static readonly IntentKey<bool> BILL_CONSUME_ON = new();

    static readonly Dictionary<Stage, int> _counts = [];

    /// <summary>The numbers are those of the reports.</summary>
    public enum Stage { Start_ProcessPurchase = 0, AOS_DeferredPurchase = 8, After_Purchase = 10 }

    public static bool isOn { get; private set; }

    public static void Init(Intent it) => isOn = it.Get(BILL_CONSUME_ON);

    public static void Reset() => _counts.Clear();

    public static void Set(Stage stage) => CommonLogicFunc.IncrementCount(_counts, stage, 1);

    public static void Send()
    {
        if (!isOn || _counts.Count == 0)
            return;

        var body = new JsonData();
        foreach (var (stage, count) in _counts)
            body[$"{stage}"] = count;
        Reset();
        QuorinsKitController.Instance.SendPacket(ZRServiceAddress.url_requestPurchaseConsume, body);
    }
}
