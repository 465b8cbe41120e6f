namespace Game.UI.Framework.Popups;

// UIPopupManager.Background.cs    the dimmed screen behind the popup on top
// UIPopupManager.Backups.cs       popups that come back with their scene

/// <summary>Opens popups by name, stacks them, and closes them from the top. A name without a template opens nothing.</summary>
public sealed partial class UIPopupManager : MonoSingleton<UIPopupManager>, IPopupController, IBackable
{
    public const int PopupBaseDepth = 200;
    public const string PROBABILITY_DETAIL_URL = "Item_ChanceTable_URL";

    const int FirstDepth = 300, DepthStep = 100;

    /// <summary>The last one is on top.</summary>
    readonly List<UIPopupActivity> instanceStack = [];

    Transform? _popupRoot;
    string _detailURL = "";

    public event PopupEvent? onOpen;
    public event PopupVoidEvent? onClose;

    public static string templateFolder { get; set; } = "Prefabs/UI/popups";

    public UIPopupActivity? CurPopup => instanceStack.LastOrDefault();
    public int Count => instanceStack.Count;
    public bool hasPopup => Count > 0;

    /// <summary>All are about to close, since something else comes: what waits for its turn goes on waiting.</summary>
    public bool isClearing { get; private set; }

    /// <summary>For whoever may come before the first window.</summary>
    public static bool isAnyOpen => available && instance.hasPopup;

    public Transform? Root => _popupRoot;
    public int CurPopupDepth => CurPopup?.Panel?.depth ?? PopupBaseDepth;

    public override void Init()
    {
        _popupRoot = (SceneObject.FindTagged("PopupRoot") ?? UiCamera.main?.sceneObject)?.transform;
        if (_popupRoot != null)
            MakeBackground();
    }

    /// <summary>Forgets everything and closes nothing: the scene that held it is going.</summary>
    public override void OnReset() => instanceStack.Clear();

    public void ShowPopup(PopupInfo popupInfo)
    {
        // The title and the main scene each have a root of their own.
        if (_popupRoot == null)
            Init();

        var name = popupInfo.Name ?? "";
        if (CurPopup is { duplicatable: false } top && top.sceneObject.name == name)
            ClosePopup();

        // Enter is for what opens now, not for the line below it.
        UIInput.selection?.isSelected = false;
        if (CreatePopup(name) is not { } popup)
        {
            SayIfItComes(name);
            return;
        }

        var first = popupInfo.NeedInput && UIBlockInput.Active ? UIBlockInput.Instance!.Depth + DepthStep : FirstDepth;
        popup.popupName = name;
        (popup.isShowBackground, popup.asksFor) = (popupInfo.ShowBackground, UICustomButton.seen);

        // One in the middle may have closed: the count alone would put the new one level with the top one.
        popup.SetDepth(Math.Max(first + DepthStep * Count, CurPopupDepth + DepthStep));
        instanceStack.Add(popup);

        ShowBackground(popupInfo.ShowBackground);
        SoundManager.OnPopupOpen();
        Tell(isOpen: true, name);
        popup.intentData = popupInfo.IntentData ?? new();
        UILabelHelper.BeginAll(popup.sceneObject);
        popup.OnCreate(popup.intentData);
        onOpen?.Invoke(popup);
    }

    public void ClosePopup()
    {
        if (CurPopup is { } popup)
            ClosePopup(popup);
    }

    /// <summary>Closes this one, whatever has opened above it meanwhile. One that is closed already takes no other with it.</summary>
    public void ClosePopup(UIPopupActivity popup)
    {
        if (instanceStack.Contains(popup))
            Close(popup, () => Tell(isOpen: false, popup.popupName));
    }

    /// <summary>Closes the highest popup of exactly that class, wherever it lies.</summary>
    public void ClosePopup(Type popupType)
    {
        if (instanceStack.FindLast(p => p.GetType() == popupType) is { } popup)
            Close(popup);
    }

    public void CloseAllPopup() => Clear(ClosePopup);

    public bool IsShowPopup(string name) => GetPopupActivity(name) is not null;

    public UIPopupActivity? GetPopupActivity(string name) => instanceStack.FindLast(p => p.sceneObject.name == name);

    public void Refresh(string name) => GetPopupActivity(name)?.OnRefresh();

    /// <summary>The top one first.</summary>
    public List<string> GetInstancePopupNames() => [.. instanceStack.AsEnumerable().Reverse().Select(p => p.sceneObject.name)];

    /// <summary>Says that something closed, though nothing did.</summary>
    public void OnCloseEventExcute() => onClose?.Invoke();

    /// <summary>The page that tells the chances of boxes.</summary>
    public void OnOpenProbabiltyDetail()
    {
        if (_detailURL.Length == 0)
            _detailURL = GameCustomTable.Instance.GetStringValue(PROBABILITY_DETAIL_URL) ?? "";
        if (_detailURL.Length > 0)
            Device.OpenAddress(Configuration.Instance.AddressOf(string.Format(CultureInfo.InvariantCulture, _detailURL, StringTable.Language)));
    }

    public bool Back()
    {
        if (CurPopup is not { } popup)
            return false;
        popup.OnBackButton();
        return true;
    }

    protected override void Created()
    {
        if (UIManager.available)
            UIManager.instance.Add(this);
    }

    protected override void Destroyed()
    {
        if (UIManager.available)
            UIManager.instance.Remove(this);
        base.Destroyed();
    }

    protected override void EachFrame()
    {
        HideBackgroundIfDue();
        CurPopup?.OnUpdate();
    }

    /// <summary>The loader keeps its template until the player goes elsewhere. All of them together take 70 MB.</summary>
    UIPopupActivity? CreatePopup(string name)
    {
        var template = AssetLoader.Load<SceneObject>($"{templateFolder}/{name}");
        if (template?.Get<UIPopupActivity>() is null)
            return null;

        var instance = template.Copy(_popupRoot, name);
        instance.transform.localPosition = Vector3.Zero;
        return instance.GetBelow<UIPopupActivity>(hiddenToo: true);
    }

    /// <summary>A press that does nothing looks broken.</summary>
    static void SayIfItComes(string name)
    {
        if (UIManager.available && AssetLoader.Load<ComingScreens>(nameof(ComingScreens))?.names.Contains(name) == true)
            "FeedbackToast_ClosedContent".ShowToast();
    }

    void Close(UIPopupActivity popup, Action? tell = null)
    {
        Pools.Get("Etc")?.spawned.ToList().ForEach(effect => Pools.Get("Etc")!.Despawn(effect));
        instanceStack.Remove(popup);
        popup.ReleaseInput();
        Sounds.Play("Global_UI_Popup_Close");
        popup.OnClose();
        tell?.Invoke();
        popup.sceneObject.Destroy();
        RefreshBackground();
        onClose?.Invoke();
    }

    void Clear(Action closeTop)
    {
        isClearing = true;
        try
        {
            while (hasPopup)
                closeTop();
        }
        finally
        {
            isClearing = false;
        }
    }

    static void Tell(bool isOpen, string name) =>
        OutGameEventBusManager.Instance.FireEvent(new eOutGameEvent.Popup_OpenClose(isOpen, name));
}
