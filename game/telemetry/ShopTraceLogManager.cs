namespace Game.Telemetry;

/// <summary>What an element of the screen is called in the trace of a visit to the shop.</summary>
public sealed class ShopTraceLogComponent : SceneComponent
{
    /// <summary>-1: none.</summary>
    public int TraceID = -1;
    public string TraceType = "";

    public void Set(int id, string type) => (TraceID, TraceType) = (id, type);
}

/// <summary>
/// Notes the player's way through the shop: what he touched, after how many seconds, and what he bought. The server gets it when he
/// leaves. Visits to the subscription are noted apart, and travel with the next login.
/// </summary>
public sealed class ShopTraceLogManager : MonoSingleton<ShopTraceLogManager>
{
    const int MaxCheckCount = 200;
    const string TRACKING_KEY = "TrackingIndicators";

    /// <summary>Offers for a time, whatever their kind.</summary>
    const int Offers = 31100030;

    /// <summary>The lobby's own way there.</summary>
    public const int LobbyWay = 10100001;

    static readonly Dictionary<ShopCategory, int> _categoryIds = new()
    {
        [ShopCategory.ROTATION] = 31100020, [ShopCategory.EVENT] = 31100010, [ShopCategory.BOX] = 31100060, [ShopCategory.COSTUMEBOX] = 31100060,
        [ShopCategory.OTHER] = 31100040, [ShopCategory.GYMPOINT] = 31100040, [ShopCategory.GOLD] = 31100050, [ShopCategory.CASH] = 31100050,
        [ShopCategory.CRM] = Offers, [ShopCategory.TERM] = Offers, [ShopCategory.CRMMONTHLY] = Offers, [ShopCategory.CRMWEEKLY] = Offers, [ShopCategory.CRMCOSTUME] = Offers,
        [ShopCategory.CRMADDSHOP1] = Offers, [ShopCategory.CRMADDSHOP2] = Offers, [ShopCategory.CRMADDSHOP3] = Offers, [ShopCategory.CRMADDSHOP4] = Offers,
        [ShopCategory.CRMADDSHOP5] = Offers, [ShopCategory.ATTENDANCE] = Offers, [ShopCategory.CUSTOMPACK] = Offers,
    };

    readonly List<string> _strTrace = [];
    readonly List<int> _curTracking = [];

    DateTime _prevTime = Clock.utcNow;
    int _prevPageID, _source;
    bool _isTracking;

    public enum eTrackingPhase { None, Phase_1, Phase_2, Phase_3, Phase_4, Phase_5 }

    public override bool destroyOnLoad => false;

    /// <summary>Whence the player came into the shop.</summary>
    [Runtime]
    public int PrevPageID
    {
        get => _prevPageID;
        set => (_prevPageID, _prevTime) = (value, Clock.utcNow);
    }

    public static int GetShopCaategoryToTraceID(ShopCategory category) => _categoryIds.GetValueOrDefault(category);

    /// <summary>What the number of an event is added to.</summary>
    public static int GetEventItemTypeToTraceID(string type) => type switch { "CRM" => 20100000, "SEASONPASS" => 62100000, _ => -1 };

    /// <summary>The keys of the top bar that lead to more of a currency; -1 for all others.</summary>
    public static int GetTopMenuTypeToTraceID(AssetType type) =>
        type switch { AssetType.GymPoint => 10100004, AssetType.Money => 10100005, AssetType.Cash => 10100006, _ => -1 };

    /// <summary>The line of the lobby that speaks of what is next.</summary>
    public static int GetAlarmSequencePageID() => 10100003;

    public static string GetPriceTypeToTraceType(string priceType) => priceType == UIPriceItem.INAPP_PRICE_TYPE ? "I" : "P";

    /// <summary>Whole seconds since the last entry, or since the player came.</summary>
    int IntervalTime => (int)(Clock.utcNow - _prevTime).TotalSeconds;

    /// <summary>The way so far; where nothing was touched, only whence the player came.</summary>
    public string StrTrace => _strTrace.Count > 0 ? string.Join(',', _strTrace) : $"N-{PrevPageID}";

    /// <param name="traceType">B: a button, I: a product for real money, P: any other, R: something bought for real money.</param>
    public void AddTraceLog(int id, string traceType)
    {
        if (_strTrace.Count >= MaxCheckCount)
            return;

        _strTrace.Add($"{traceType}-{id}-{IntervalTime}");
        _prevTime = Clock.utcNow;
    }

    public void AddTraceLog(ShopTraceLogComponent? element)
    {
        if (element is { TraceID: >= 0 })
            AddTraceLog(element.TraceID, element.TraceType);
    }

    public void ResetCount() => _strTrace.Clear();

    /// <param name="source">What led the player there; 0 keeps the last.</param>
    public void UpdateTrackingIndicators(eTrackingPhase phase, int source)
    {
        if (!_isTracking)
        {
            _curTracking.Clear();
            (_isTracking, _source) = (true, source != 0 ? source : _source);
        }
        if (!_curTracking.Contains((int)phase))
            _curTracking.Add((int)phase);
    }

    public void FinishTrackingIndicators()
    {
        if (!_isTracking)
            return;

        _isTracking = false;
        var visit = $"{_source}_{string.Join(',', _curTracking)}";
        CommonUtil.SetString(TRACKING_KEY, CommonUtil.GetString(TRACKING_KEY) is { Length: > 0 } earlier ? $"{earlier}/{visit}" : visit);
    }
}
