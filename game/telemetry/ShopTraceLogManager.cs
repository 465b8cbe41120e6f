namespace Game.Telemetry;

/// <summary>What an element of the screen is called in the trace of a visit to the shop.</summary>
public sealed class ShopTraceLogComponent : SceneComponent
{
    /// <summary>-1: none.</summary>
    public int ID = -1;
    public string Type = "";

    public void Set(int id, string type) => (ID, Type) = (id, type);
}

/// <summary>
/// Notes the player's way through the shop: what he touched, after how many seconds, and what he bought. The server gets it when he
/// leaves. Visits to the subscription are noted apart, and travel with the next login.
/// </summary>
public sealed class ShopTraceLogManager : MonoSingleton<ShopTraceLogManager>
{
    const int MaxCheckCount = 200;
    const string TRACKING_KEY = "TrackingIndicators";

    static readonly Dictionary<ShopCategory, int> _categoryIds = new()
    {
        [ShopCategory.ROTATION] = 31100020, [ShopCategory.EVENT] = 31100010, [ShopCategory.BOX] = 31100060, [ShopCategory.COSTUMEBOX] = 31100060,
        [ShopCategory.OTHER] = 31100040, [ShopCategory.GYMPOINT] = 31100040, [ShopCategory.GOLD] = 31100050, [ShopCategory.CASH] = 31100050,
    };

    readonly List<string> _trace = [];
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
    public static int GetEventItemTypeToTraceID(string type) => type == "CRM" ? 20100000 : -1;

    public static string GetPriceTypeToTraceType(string priceType) => priceType == UIPriceItem.INAPP_PRICE_TYPE ? "I" : "P";

    /// <summary>The way so far; where nothing was touched, only whence the player came.</summary>
    public string GetTraceStr() => _trace.Count > 0 ? string.Join(',', _trace) : $"N-{PrevPageID}";

    /// <param name="traceType">B: a button, I: a product for real money, P: any other, R: something bought for real money.</param>
    public void AddTraceLog(int id, string traceType)
    {
        if (_trace.Count >= MaxCheckCount)
            return;

        _trace.Add($"{traceType}-{id}-{(int)(Clock.utcNow - _prevTime).TotalSeconds}");
        _prevTime = Clock.utcNow;
    }

    public void AddTraceLog(ShopTraceLogComponent? element)
    {
        if (element is { ID: >= 0 })
            AddTraceLog(element.ID, element.Type);
    }

    public void ResetCount() => _trace.Clear();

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
