namespace Velmora.UI;

/// <summary>A badge: it shows while one of its keys is set, and clears the key once the player clicked or saw it.</summary>
public class UINotificationIcon : SceneComponent
{
    readonly HashSet<string> shows = [];

    UISprite? targetSprite;
    UILabelHelper? targetLabel;
    PushButton? parent;
    bool _dontRemoveKeyByShow;

    /// <summary>The first one that is set shows.</summary>
    public List<NotificationIcon> items = [];

    /// <summary>What shows now; none while the badge is hidden.</summary>
    [Runtime] public NotificationIcon? current { get; private set; }

    public bool isParentDisabled => parent is { isGone: false, isEnabled: false };

    public virtual NotificationIcon? Find() => isParentDisabled ? null : items.Find(IsLit);

    public void Set(NotificationIcon? item)
    {
        current = item;
        Show(item != null);
        if (item == null)
            return;

        if (targetSprite != null)
        {
            targetSprite.spriteName = item.valueName;
            targetSprite.MakePixelPerfect();
        }
        else if (item.valueName.Length > 0)
            targetLabel?.SetTextWithId(item.valueName);

        if (item.HasFlag(ResetFlag.Show) && shows.Add(item.key))
            NotificationManager.instance.AddNotificationIconKey(item.key);
    }

    public void Refresh() => Set(Find());

    public virtual void Show(bool show)
    {
        targetSprite?.enabled = show;
        targetLabel?.Show(show);
        foreach (var child in transform)
            child.sceneObject.active = show;
    }

    /// <summary>For a badge that stands for one boxer, item or tab.</summary>
    public void Format(params object[] args) => items.ForEach(item => item.Format(args));

    public virtual void OnClick()
    {
        foreach (var item in items.FindAll(static item => item.HasFlag(ResetFlag.Visit)))
            NotificationUtils.Visit(item.key);
        Reset(ResetFlag.Click);
        Refresh();
    }

    public virtual void Reset(ResetFlag flag)
    {
        switch (flag)
        {
            case ResetFlag.Show when !_dontRemoveKeyByShow && shows.Count > 0:
                if (NotificationManager.available)
                {
                    foreach (var key in shows)
                        NotificationManager.instance.ResetNotificationSaveData(key);
                    NotificationManager.instance.RefreshSoon();
                }
                shows.Clear();
                break;
            case ResetFlag.Click when current?.HasFlag(ResetFlag.Click) == true:
                NotificationManager.instance.ResetNotificationSaveData(current.key);
                // The last one below a path puts out the badge of that path, too.
                NotificationManager.instance.RefreshNotificationIconsAll();
                break;
        }
    }

    protected virtual bool IsLit(NotificationIcon item) => item.Match();

    protected override void Created()
    {
        parent = sceneObject.GetAbove<PushButton>();
        targetSprite = sceneObject.Get<UISprite>();
        targetLabel = sceneObject.Get<UILabelHelper>();
        // A touch on what it lies on is one on the badge.
        parent?.onClick.Add(OnClick);

        // Once for all badges: they share the keys that were seen.
        UIPanelManager.instance.onExit -= OnPanelExit;
        UIPanelManager.instance.onExit += OnPanelExit;
    }

    protected override void Enabled()
    {
        NotificationManager.instance.AddNotificationIcon(this);
        Refresh();
    }

    protected override void Disabled()
    {
        if (NotificationManager.available)
            NotificationManager.instance.RemoveNotificationIcon(this);
    }

    protected override void Destroyed()
    {
        parent?.onClick.Remove(OnClick);
        Reset(ResetFlag.Show);
    }

    static void OnPanelExit(UIPanelActivity panel) => NotificationManager.instance.ResetAllNotificationIconKey();
}
