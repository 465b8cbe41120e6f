namespace Game.UI.Widgets.Waiting;

/// <summary>Blocks the screen and shows a sign while something that the player waits for is pending. A match is never blocked.</summary>
public sealed class UIWaitResponse : SceneComponent
{
    readonly HashSet<IResponse> items = [];

    /// <summary>Seen while it shows.</summary>
    public SceneObject? loadingSprite;
    public UISprite? dimmedSprite;

    /// <summary>Permits the dimming layer.</summary>
    public static bool use { get; set; }

    public static UIWaitResponse? instance { get; private set; }

    /// <summary>Runs once, when nothing is pending any more.</summary>
    public static Action? OnEventHideOnce { get; set; }

    public static bool available => instance != null;

    public static bool waiting => available && instance!.IsShow;

    [Runtime]
    public bool IsShow
    {
        get => loadingSprite is { isGone: false, active: true };
        set => loadingSprite.OrNull()?.active = value;
    }

    [Runtime]
    public bool showDimmed
    {
        get => dimmedSprite is { isGone: false, sceneObject.active: true };
        set => dimmedSprite.OrNull()?.sceneObject.active = value;
    }

    public static UIWaitResponse? Create(Transform parent, string path) => parent.AttatchObject<UIWaitResponse>(path);

    /// <param name="hideUI">Blocks without a sign.</param>
    public void Add(IResponse item, bool hideUI)
    {
        if (GameManager.IsFightMode)
            return;
        if (items.Add(item))
            UIPanelManager.instance.BlockInput();
        if (!hideUI)
            IsShow = true;
    }

    public void Remove(IResponse item)
    {
        if (items.Remove(item))
            Unblock();
        if (items.Count > 0)
            return;

        // One more than was taken: callers count on it to end blocks of their own.
        Unblock();
        IsShow = false;
        var hidden = OnEventHideOnce;
        OnEventHideOnce = null;
        hidden?.Invoke();
    }

    public void RemoveAll()
    {
        items.Clear();
        Unblock();
        IsShow = false;
    }

    public void Dimmed(bool show, float alpha)
    {
        if (show && !use || showDimmed == show)
            return;
        showDimmed = show;
        if (show)
            dimmedSprite?.alpha = alpha;
    }

    protected override void Created()
    {
        instance = this;
        IsShow = showDimmed = false;
    }

    /// <summary>The next scene may have made its own already.</summary>
    protected override void Destroyed() => instance = ReferenceEquals(instance, this) ? null : instance;

    static void Unblock()
    {
        if (UIPanelManager.available)
            UIPanelManager.instance.UnblockInput();
    }
}
