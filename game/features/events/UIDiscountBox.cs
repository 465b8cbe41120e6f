namespace Velmora.UI;

/// <summary>Stands beside a price while a sale runs: what it costs now, and how long. Hides itself when no sale is left.</summary>
public sealed class UIDiscountBox : SceneComponent
{
    public const string GEARMODIFY_CONTENTS_UNLOCK_KEY = "GearModify";

    List<SaleEvent_Type>? _eventTypeList;
    UIRemainTime? _time;

    /// <summary>Their texts have places for the values.</summary>
    public UILabelHelper? labelDiscountPersent, labelDiscountTime, labelDiscountPrice, labelDefaultPrice, labelMaterialCount;

    [Runtime]
    public Sale_Event_Info? CurrentSaleEvent
    {
        get;
        set
        {
            field = value;
            ShowTime();
        }
    }

    /// <summary>The last sale is over.</summary>
    public event Action? Finished;

    public bool IsOnSale => CurrentSaleEvent is { } sale && CommonUtil.IsInTime(sale.start_date, sale.end_date);

    /// <summary>The first sale of a kind, whether it runs or not; none when there is no such sale.</summary>
    public void CheckDiscountEvent(SaleEvent_Type eType) => CurrentSaleEvent = EventManager.instance.listSaleEvent.Find(sale => sale.event_type == $"{eType}");

    /// <summary>Of the sales that run, the one that ends first.</summary>
    public void CheckDiscountEventList(List<SaleEvent_Type> types)
    {
        if (EventManager.instance.listSaleEvent is not { Count: > 0 } sales)
            return;

        _eventTypeList = types;
        CurrentSaleEvent = types.SelectMany(type => sales.Where(sale => sale.event_type == $"{type}" && CommonUtil.IsInTime(sale.start_date, sale.end_date) && IsUnlocked(type)))
            .MinBy(sale => sale.end_date);
    }

    /// <summary>Does not ask whether the sale runs.</summary>
    public int GetDiscountPrice(int defaultPrice) => CurrentSaleEvent is { } sale ? (int)(defaultPrice - (long)defaultPrice * sale.discount_rate / 100) : defaultPrice;

    public void UpdateUI(int defaultPrice, int myMaterialCount = 0, int useMaterialCount = 0)
    {
        ShowRate();
        if (CurrentSaleEvent?.event_type is nameof(SaleEvent_Type.GearOptionChange_OCoin) or nameof(SaleEvent_Type.GearOptionValueChange_OCoin))
        {
            labelMaterialCount?.DoRefresh([myMaterialCount]);
            SetMaterialCount(useMaterialCount);
            labelDefaultPrice?.DoRefresh([useMaterialCount]);
            return;
        }

        labelDiscountPrice?.Text = $"{GetDiscountPrice(defaultPrice)}";
        labelDefaultPrice?.DoRefresh([defaultPrice]);
    }

    public void SetMaterialCount(int useMaterialCount) => labelDiscountPrice?.Text = $"/ {GetDiscountPrice(useMaterialCount)}";

    protected override void Created()
    {
        _time = sceneObject.GetOrAddComponent<UIRemainTime>();
        _time.labelTime = labelDiscountTime;
        _time.Finished += ShowNextSale;
    }

    protected override void Enabled()
    {
        // It may have ended while nobody looked.
        if (CurrentSaleEvent is { } sale && CommonUtil.IsExpired(sale.end_date))
            ShowNextSale();
        else
            ShowTime();
    }

    static bool IsUnlocked(SaleEvent_Type type) =>
        type is < SaleEvent_Type.GearOptionChange_Coin or > SaleEvent_Type.GearOptionValueChange_OCoin || ContentsUnlock.IsUnlock(GEARMODIFY_CONTENTS_UNLOCK_KEY);

    void ShowRate()
    {
        labelDiscountPersent?.sceneObject.active = CurrentSaleEvent != null;
        labelDiscountPersent?.DoRefresh([CurrentSaleEvent?.discount_rate ?? 0]);
        ShowTime();
    }

    void ShowTime() => _time?.Set(CurrentSaleEvent?.end_date ?? default);

    void ShowNextSale()
    {
        CurrentSaleEvent = null;
        if (_eventTypeList != null)
            CheckDiscountEventList(_eventTypeList);
        if (CurrentSaleEvent != null)
            return;

        sceneObject.active = false;
        Finished?.Invoke();
    }
}
