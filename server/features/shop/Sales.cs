namespace Server;

/// <summary>Two days a week something is cheaper: gold, boxes, work on gear or in the gym, in turn. Whoever takes such a price asks here.</summary>
public sealed class Sales : IFeature
{
    const int Percent = 20;

    /// <summary>Whoever has just read a price pays no more, though the sale has ended meanwhile.</summary>
    static readonly TimeSpan _grace = TimeSpan.FromMinutes(10);

    static readonly SaleEvent_Type[][] Turns =
    [
        [SaleEvent_Type.Shop_Box], [SaleEvent_Type.GearUpgrade_Coin, SaleEvent_Type.CombineUpgradeGear_Coin], [SaleEvent_Type.Shop_Coin, SaleEvent_Type.Subscription_Promotion],
        [SaleEvent_Type.GearOptionChange_Coin, SaleEvent_Type.GearOptionValueChange_Gold], [SaleEvent_Type.IntensiveTraining_Gold],
        [SaleEvent_Type.GearOptionChange_OCoin, SaleEvent_Type.GearOptionValueChange_OCoin],
    ];

    static readonly SaleEvent_Type[] Gym = [SaleEvent_Type.Gym_TrainingPoint, SaleEvent_Type.Gym_Goods, SaleEvent_Type.Gym_GoodsFix_Gold];

    public void AddTo(RequestTable table)
    {
    }

    public void AddGameData(Request request) => request.Tell("SALE_EVENT_INFO", At(request.Now).ToList());

    public static bool IsOn(SaleEvent_Type type, DateTime now) => Find(type, now) != null;

    /// <summary>What something costs now.</summary>
    public static long PriceOf(SaleEvent_Type type, long price, DateTime now) =>
        Find(type, now) is { } sale ? price - CommonLogicFunc.Discount_Amount(price, sale.discount_rate) : price;

    static Sale_Event_Info? Find(SaleEvent_Type type, DateTime now) => At(now).FirstOrDefault(sale => sale.event_type == $"{type}" && sale.end_date + _grace > now);

    /// <summary>Those that began last.</summary>
    static IEnumerable<Sale_Event_Info> At(DateTime now)
    {
        var (sale, gym) = (Calendar.At(SeasonKind.Sale, now), Calendar.At(SeasonKind.HealthClubSale, now));
        return [.. Turns[sale.RowOf(Turns.Length)].Select(type => ToInfo(sale, type)), .. Gym.Select(type => ToInfo(gym, type))];
    }

    static Sale_Event_Info ToInfo(Season season, SaleEvent_Type type) => new()
    {
        event_uid = 100 * season.Number + (int)type, event_type = $"{type}", start_date = season.Start, end_date = season.End, discount_rate = Percent,
    };
}
