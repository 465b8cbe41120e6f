namespace Game.UI.Framework.Popups;

/// <summary>
/// A popup: one class for what it does and one template, named in "prefabs/ui/popups", for how it looks. The manager makes it,
/// gives it its data and closes it; its buttons call <see cref="OnOK"/> and <see cref="OnCancel"/>.
/// </summary>
public abstract class UIPopupActivity : SceneComponent
{
    public static readonly IntentKey<string> TITLE = new();
    public static readonly IntentKey<string> CONTENTS = new();
    public static readonly IntentKey<OnClickAction> ON_OK = new();
    public static readonly IntentKey<OnClickAction> ON_CANCEL = new();

    static readonly OnClickAction _doNothing = static () => { };

    protected OnClickAction? _onOK = _doNothing, _onCancel = _doNothing;

    /// <summary>OK leaves it open.</summary>
    protected bool _keepWindowAfterOnOk;

    /// <summary>Can't be cancelled while the server owes an answer.</summary>
    public bool dontCloseByServer;

    /// <summary>A second one of the same name stacks on this one instead of taking its place.</summary>
    [Bound] bool _Duplicatable = false;

    List<Tween>? tweens;
    Routine? _endOfOpening;
    bool _blocksInput;
    RenderPanel[]? _childPanels;

    /// <summary>Of the template, and of the object.</summary>
    [Runtime] public string popupName { get; set; } = "";

    /// <summary>The screen is dimmed while this popup is on top.</summary>
    [Runtime] public bool isShowBackground { get; set; }

    /// <summary>What stood on the button that opened it: a window without a price of its own asks whether that shall be paid. Or what stands beside its own buttons.</summary>
    [Runtime] public IReadOnlyList<RewardItem> asksFor { get; set; } = [];

    /// <summary>What it was opened with.</summary>
    [Runtime] public Intent intentData { get; set; } = new();

    public bool duplicatable => _Duplicatable;
    public RenderPanel? Panel => sceneObject.Get<RenderPanel>();
    public int depth => Panel?.depth ?? 0;

    /// <summary>Tweens on its root still play; nobody can press anything until they end.</summary>
    public bool opening => tweens is { Count: > 0 };

    /// <summary>False: the back key does nothing.</summary>
    public virtual bool backButtonEnable => true;

    RenderPanel[] childPanels => _childPanels ??= [.. sceneObject.AllBelow<RenderPanel>(hiddenToo: true)];

    /// <summary>Lists and other panels inside lie one above the popup itself.</summary>
    public virtual void SetDepth(int depth)
    {
        foreach (var panel in childPanels)
            panel.depth = depth + 1;
        SetPopupDepth(depth);
    }

    /// <summary>Reads its data and fills its widgets.</summary>
    public abstract void OnCreate(Intent it);

    /// <summary>Right before it is destroyed.</summary>
    public virtual void OnClose()
    {
    }

    /// <summary>Once, when it has fully appeared.</summary>
    public virtual void OnCreateCompleted()
    {
    }

    /// <summary>In each frame in which it is on top.</summary>
    public virtual void OnUpdate()
    {
    }

    /// <summary>It closes first, so that what the callback opens stays.</summary>
    public virtual void OnOK()
    {
        if (!_keepWindowAfterOnOk)
            UIPopupManager.instance.ClosePopup(this);
        _onOK?.Invoke();
    }

    public virtual void OnCancel()
    {
        if (dontCloseByServer && UIWaitResponse.waiting)
            return;
        UIPopupManager.instance.ClosePopup(this);
        _onCancel?.Invoke();
    }

    public virtual void OnBackButton()
    {
        if (backButtonEnable)
            OnCancel();
    }

    public virtual void OnRefresh()
    {
    }

    /// <summary>What opens it again as it is now.</summary>
    public virtual Intent Backup() => new();

    public void SetOnOK(Intent it) => Take(it, ON_OK, ref _onOK);

    public void SetOnCancel(Intent it) => Take(it, ON_CANCEL, ref _onCancel);

    public void SetPopupDepth(int depth)
    {
        if (Panel is { } panel)
            panel.depth = depth;
    }

    public void Show(bool show)
    {
        if (Panel != null)
            sceneObject.active = show;
    }

    /// <summary>Gives back the input that the opening holds; only once, whoever asks first.</summary>
    internal void ReleaseInput()
    {
        if (!_blocksInput)
            return;
        _blocksInput = false;
        if (UIPanelManager.available)
            UIPanelManager.instance.UnblockInput();
    }

    protected override void Started()
    {
        tweens = [.. Tweens.Playing(sceneObject)];
        if (tweens.Count == 0)
        {
            OnCreateCompleted();
            return;
        }

        foreach (var tween in tweens)
            tween.onComplete = OnTweenComplete;
        _blocksInput = true;
        UIPanelManager.instance.BlockInput();
    }

    /// <summary>Hidden, its tweens stop for good.</summary>
    protected override void Disabled()
    {
        if (sceneObject.isShown)
            return;
        tweens?.Clear();
        ReleaseInput();
    }

    static void Take(Intent it, IntentKey<OnClickAction> key, ref OnClickAction? callback)
    {
        if (it.Contains(key))
            callback = it.Get(key);
    }

    void OnTweenComplete()
    {
        tweens!.RemoveAll(static t => !t.isPlaying);
        if (tweens.Count > 0)
            return;
        RestartRoutine(ref _endOfOpening, EndOpening());
        if (_endOfOpening == null)
            ReleaseInput();
    }

    IEnumerator EndOpening()
    {
        yield return WaitFor.FrameEnd;
        ReleaseInput();
        _endOfOpening = null;
        OnCreateCompleted();
    }
}
