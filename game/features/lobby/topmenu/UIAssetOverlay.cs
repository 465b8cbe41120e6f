namespace Velmora.UI;

/// <summary>
/// What the player has of whatever a window asks for. Behind the window the bar at the top can't be read, so this stands above it, in the place of the
/// bar's counters.
/// </summary>
public sealed class UIAssetOverlay : SceneComponent
{
    /// <summary>Some prices come with an answer, others with another tab. Seconds until they are seen.</summary>
    const float Pause = 0.2f;

    readonly List<UIPriceItem> _amounts = [];
    int _depth;

    public RenderPanel panel = null!;
    public CentredRow row = null!;

    /// <summary>Template of the counters.</summary>
    public string assetTemplate = "prefabs/ui/uiitems/AssetAmount";

    protected override void Created()
    {
        _depth = panel.depth;
        UIPopupManager.instance.onOpen += OnOpenPopup;
        UIPopupManager.instance.onClose += OnClosePopup;
    }

    protected override void Destroyed()
    {
        if (!UIPopupManager.available)
            return;
        UIPopupManager.instance.onOpen -= OnOpenPopup;
        UIPopupManager.instance.onClose -= OnClosePopup;
    }

    void OnOpenPopup(UIPopupActivity popup)
    {
        panel.depth = popup.depth + _depth;
        CancelCalls(nameof(Refresh));
        CallEvery(nameof(Refresh), Pause, Pause);
        Refresh();
    }

    void OnClosePopup()
    {
        if (UIPopupManager.instance.CurPopup is { } next)
        {
            OnOpenPopup(next);
            return;
        }
        CancelCalls(nameof(Refresh));
        Refresh();
    }

    void Refresh()
    {
        if (UIManager.instance.topMenu.OrNull() is not { } bar)
            return;

        var asked = bar.hasOverlay && UIPopupManager.instance.CurPopup is { isShowBackground: true } popup ? AskedBy(popup) : [];

        // Out of focus, they would look out behind these.
        bar.Counters.alpha = asked.Count > 0 ? 0 : 1;
        while (_amounts.Count < asked.Count)
            _amounts.Add(row.transform.AttatchObject<UIPriceItem>(assetTemplate)!);
        foreach (var (place, amount) in _amounts.Index())
        {
            amount.sceneObject.active = place < asked.Count;
            if (asked.ElementAtOrDefault(place) is { } money)
                amount.ShowNoPrice(money.GetIconName(), TessalyExtension.GetMoney(money.TYPE, money.ID).ToString("n0", CultureInfo.CurrentCulture));
        }
    }

    /// <summary>One of each kind of money, whether the price stands on the window or on the button that has opened it. What shows rewards brings them.</summary>
    static List<RewardItem> AskedBy(UIPopupActivity popup) =>
    [
        .. popup.sceneObject.AllBelow<UICustomButton>().Where(static button => button.sceneObject.GetBelow<UICommonRewardIcon>() == null)
            .SelectMany(static button => button.Prices).Concat(popup.asksFor).Where(static price => price.VALUE > 0)
            .DistinctBy(static price => (price.TYPE, price.ID))

            // Gold before diamonds, as in the bar.
            .OrderByDescending(static price => price.TYPE).Select(static price => new RewardItem(price.TYPE, price.ID, 1)),
    ];
}
