namespace Game.UI.Framework.Panels;

// UIPanelManager.Loading.cs     how panels get here, and which go
// UIPanelManager.Input.cs       who keeps the player from pressing anything
// UIPanelManager.Effects.cs     what flies over a panel during a match
// Ways to well-known screens lie with their features.

/// <summary>Shows one panel at a time. A name without a template shows nothing.</summary>
public sealed partial class UIPanelManager : MonoSingleton<UIPanelManager>, IPanelController, IBackable, IMemoryHandler
{
    public event PanelEvent? onEnter;
    public event PanelEvent? onExit;

    [Runtime] public UIPanelActivity? current { get; private set; }

    /// <summary>It comes back in a moment, with what it showed: until the server has answered that is better than nothing.</summary>
    UIPanelActivity? _returning;

    /// <summary>Where loaded panels stand.</summary>
    public Transform? PanelRoot => root;

    /// <summary>A change of panel is over when the call returns.</summary>
    public bool isBringing => false;

    public override void Init()
    {
        FindPanelsOfScene();
        FindRoots();
    }

    public void Show(string name)
    {
        if ((FindPanel(name) ?? LoadPanel(name)) is { } panel)
            Show(panel);
    }

    public void Show(UIPanelActivity panel)
    {
        if (panel == current)
        {
            RefreshCurPanel();
            return;
        }

        Hide();
        if (!panel.Show)
        {
            panel.sceneObject.active = true;
            UILabelHelper.BeginAll(panel.sceneObject);
            if (GameManager.GetContext() is { } context)
                panel.HandleContext(context);
            panel.OnEnter();
            onEnter?.Invoke(panel);
            if (panel.WaitsForAnswer && panel != _returning && panel.sceneObject.Get<RenderPanel>() is { } content)
                StartRoutine(ShowWhenAnswered(content));
        }
        (current, _returning) = (panel, null);
    }

    public void ChangePanel(string name) => BringInPanel(name);

    public void BringInPanel(string name, Action? onBringInEnd = null, bool useFade = false, bool backup = false)
    {
        Show(name);
        UiPanelRemoves();
        onBringInEnd?.Invoke();
    }

    public void Hide() => Hide(current);

    public void ReleaseCurPanel() => Hide();

    /// <summary>The same panel begins anew at once.</summary>
    public void ReleaseForNow()
    {
        _returning = current is { WaitsForAnswer: true } ? current : null;
        Hide();
    }

    public void Hide(UIPanelActivity? panel)
    {
        if (panel == null || !panel.Show)
            return;
        onExit?.Invoke(panel);
        panel.OnExit();
        TextureDownloader.ClearAll();
        panel.sceneObject.active = false;
        current = null;
    }

    public void RefreshCurPanel()
    {
        if (current == null)
            return;
        TellCurrent<UILabelHelper>(static label => label.RefreshText());
        TellCurrent<UITextUpdater>(static label => label.RefreshText());
        current.Refresh();
    }

    /// <summary>Tells something to each <typeparamref name="T"/> on the current panel: the panel itself, its widgets, its rows.</summary>
    public void TellCurrent<T>(Action<T> call) where T : class => current?.sceneObject.Deliver(call, below: true);

    /// <summary>The same on all panels that show.</summary>
    public void TellAll<T>(Action<T> call) where T : class => root?.sceneObject.Deliver(call, below: true);

    public IBackup? Backup() => current?.Backup();

    public void Restore(IBackup? backup) => current?.Restore(backup);

    public bool Back() => current is IBackable panel && panel.Back();

    IEnumerator ShowWhenAnswered(RenderPanel content)
    {
        // An empty frame is still better than none: whoever waits longer wants a way back.
        const double Patience = 5;
        var latest = Clock.realTime + Patience;
        content.alpha = 0;
        while (Clock.realTime < latest && (blockInputs || QuorinsKitController.Instance.IsAwaited || UIPanelActivity.IsComingBack))
            yield return null;
        content.alpha = 1;
    }

    protected override void Created()
    {
        MemoryManager.Add(this);
        if (UIManager.available)
            UIManager.instance.Add(this);
    }

    protected override void Destroyed()
    {
        MemoryManager.Remove(this);
        if (UIManager.available)
            UIManager.instance.Remove(this);
        base.Destroyed();
    }
}
