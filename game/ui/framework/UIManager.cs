namespace Velmora.UI;

// UIManager.Toasts.cs   short messages over every screen
// UIManager.Fades.cs    the cover of scene changes
// UIManager.Fonts.cs    letters for the player's language
// UIManager.Lobby.cs    the bar at the top, and what else comes with the lobby

/// <summary>
/// The root of everything on the screen outside matches. It owns what stands above every panel and popup, and offers the back
/// key to those who want it.
/// </summary>
public sealed partial class UIManager : SceneComponent, IBackable
{
    static UIManager? _instance;

    readonly List<IBackable> backables = [];

    /// <summary>Made on first use, on the root of the widgets. None while there is no such root.</summary>
    public static UIManager instance
    {
        get
        {
            if (!available && !GameLoop.isQuitting && ScreenRoot.all.FirstOrDefault() is { } screen)
                _instance = screen.sceneObject.GetOrAddComponent<UIManager>();
            return _instance!;
        }
    }

    /// <summary>Asking never makes it.</summary>
    public static bool available => _instance != null;

    [Runtime] public UiCamera? uiCamera { get; private set; }

    /// <summary>Parent of what is the same on all screens.</summary>
    [Runtime] public Transform? staticObjects { get; private set; }

    /// <summary>For screens that stand above everything else.</summary>
    public Transform Root => uiCamera?.transform ?? transform;

    /// <summary>Appends a handler of the back key.</summary>
    public void Add(IBackable handler)
    {
        if (!backables.Contains(handler))
            backables.Add(handler);
    }

    /// <summary>Puts a handler before all others, unless it is there already.</summary>
    public void AddHead(IBackable handler)
    {
        if (!backables.Contains(handler))
            backables.Insert(0, handler);
    }

    internal bool IsSomebodySpeaking => backables.Exists(static handler => handler is ISpeaker { isSpeaking: true });

    public void Remove(IBackable handler) => backables.Remove(handler);

    /// <summary>Offers the back key to all in order, until one takes it. While the player waits for an answer it does nothing.</summary>
    public bool Back() => UIWaitResponse.waiting || LeaveControl() || backables.ToArray().Any(static b => b.Back());

    /// <summary>An open list closes before its screen does, and nobody loses the screen with what he has typed.</summary>
    static bool LeaveControl()
    {
        if (DropDownList.opened is { } list)
            list.Close();
        else if (UIInput.selection is { value.Length: > 0 } line)
            line.isSelected = false;
        else
            return false;
        return true;
    }

    public void ChangePanel(string panelName)
    {
        if (!string.IsNullOrEmpty(panelName))
            UIPanelManager.instance.ChangePanel(panelName);
    }

    /// <summary>The indicator can be asked for long before the rest of the game's screens is there.</summary>
    public void InitWaitResponse()
    {
        if (!UIWaitResponse.available)
            UIWaitResponse.Create(staticObjects!, "prefabs/ui/system/waitresponseui");
    }

    public void Show() => SetShown(true);

    public void Hide()
    {
        SetShown(false);
        ResetToasts();
    }

    protected override void Created()
    {
        _instance = this;
        UICustomButton.ForgetLastClick();
        sceneObject.GetOrAddComponent<ScreenKeys>();
        sceneObject.GetOrAddComponent<UIDragView>();
        sceneObject.GetOrAddComponent<UIPinchView>();
        InitCommon();
        SwitchFont(QuorinsLocale.userLanguage);
        Prompts.current = new ScreenPrompts();
    }

    /// <summary>What the title needs, too.</summary>
    void InitCommon()
    {
        uiCamera = UiCamera.main;
        staticObjects = Root.Find("Statics") ?? new SceneObject("Static", Root) { layer = Root.sceneObject.layer }.transform;
        fadeScreen ??= UIFadeScreen.Create(staticObjects, "prefabs/ui/common/fadescreen");
        toastManager ??= Keep(new ToastManager(Root));
        if (UIPanelManager.available)
            Add(UIPanelManager.instance);
        if (UIPopupManager.available)
            Add(UIPopupManager.instance);
    }

    protected override void Destroyed()
    {
        // The next scene has made its own by the time this one is told.
        if (!ReferenceEquals(_instance, this))
            return;
        _instance = null;
        if (Prompts.current is ScreenPrompts)
            Prompts.current = new();
    }

    protected override void LateFrame()
    {
        if (!fading)
            StepToasts();
    }

    void SetShown(bool show)
    {
        foreach (var part in new[] { UIPanelManager.available ? UIPanelManager.instance.PanelRoot : null, UIPopupManager.available ? UIPopupManager.instance.Root : null, staticObjects })
        {
            if (part != null && part != uiCamera?.transform)
                part.sceneObject.active = show;
        }
    }
}
