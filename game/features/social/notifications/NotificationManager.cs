namespace Game.Features.Social.Notifications;

/// <summary>
/// Answers whether a badge is lit, and knows all badges on the screen. <c>NotificationManager.Banners.cs</c> tells what has happened.
/// </summary>
public sealed partial class NotificationManager : MonoSingleton<NotificationManager>
{
    readonly NotificationIconManager _iconManager = new();

    /// <summary>Keys whose state comes from live data.</summary>
    readonly Dictionary<string, Func<string, bool>> _exceptionDictionary = [];

    /// <summary>A parent key has another number of set children.</summary>
    public static event Action<string>? ACTION_COUNTCHANGE;

    public override void Init(Intent it)
    {
        StopWatchingInventory();
        foreach (var (key, isLit) in LiveBadges.Select(badge => (badge.Key, badge.Value)).Concat(SponsorBadges))
            _exceptionDictionary[key] = _ => isLit();
        QuorinsInventory.Instance.Added += OnItemAdded;
        QuorinsInventory.Instance.Removed += OnItemRemoved;
        QuorinsInventory.Instance.CatalogChanged += OnCatalogChanged;
    }

    public override void OnReset()
    {
        StopWatchingInventory();
        _exceptionDictionary.Clear();
        _iconManager.OnReset();
        _uiManager = null;
    }

    public bool ExistNotificationSavedData(string key) =>
        _exceptionDictionary.TryGetValue(key, out var isLit) ? isLit(key) : NotificationUtils.ExistSavedData(key);

    /// <summary>The player has seen it.</summary>
    public void ResetNotificationSaveData(string keyName)
    {
        NotificationUtils.ResetNotification(keyName);
        OutGameEventBusManager.Instance.FireEvent(eOutGameEvent.ActiveNotificationState, keyName, false);
    }

    public int AddNotificationIcon(UINotificationIcon icon) => _iconManager.AddIcon(icon);

    public int RemoveNotificationIcon(UINotificationIcon icon) => _iconManager.RemoveIcon(icon);

    public int AddNotificationIconKey(string key) => _iconManager.AddNotificationKey(key);

    public int ResetAllNotificationIconKey() => _iconManager.ResetAllNotificationKey();

    public void RefreshNotificationIconsAll() => _iconManager.RefreshIconsAll();

    static void OnItemAdded(GameItem item, bool isNew)
    {
        if (!isNew)
            return;
        Equipments.Set(item);
        OmegaSet.Check(item);
        Costume.Set(item.id);
    }

    static void OnItemRemoved(GameItem item)
    {
        Equipments.Reset(item);
        Costume.Reset(item.id);
    }

    /// <param name="isNew">None where nothing came or went that the player had not before.</param>
    static void OnCatalogChanged(CatalogItemView view, bool? isNew)
    {
        if (isNew is { } on && UIInventoryPanel.IsListed(view))
            Inventory.Set((int)view.CatalogItemType, view.ItemId, on);
    }

    static void StopWatchingInventory()
    {
        QuorinsInventory.Instance.Added -= OnItemAdded;
        QuorinsInventory.Instance.Removed -= OnItemRemoved;
        QuorinsInventory.Instance.CatalogChanged -= OnCatalogChanged;
    }

    internal static void RaiseCountChange(string key) => ACTION_COUNTCHANGE?.Invoke(key);

    /// <summary>Notices that are shown one time.</summary>
    public static class Once
    {
        const string Key = NotificationKeyName.Once;

        /// <summary>A mastery has opened. Its boxer and its level are lit as long as it is.</summary>
        public static void SetMastery(CharacterMasteryData mastery)
        {
            var key = PathOf(GetKey(mastery));
            if (CommonUtil.HasKey(key))
                return;

            NotificationUtils.SetNotification(key);
            instance.AddUINotification("MasteryOpen", 1, isCount: false, Named(StringTable.Instance.GetItem(mastery.MasteryName)));
            instance.RefreshNotificationIconsAll();
        }

        /// <summary>The key of the badge of a mastery; that of its level and its boxer is the path above.</summary>
        public static string GetKey(CharacterMasteryData mastery) => $"MASTERY_OPEN/{mastery.CharacterID}/{mastery.MasteryLevel}/{mastery.CharacterMasteryId}";

        public static bool IsShowNoticeMark(string key) => CommonUtil.HasKey(PathOf(key)) && CommonUtil.GetBool(PathOf(key));

        /// <summary>True when there was one.</summary>
        public static bool Reset(string key)
        {
            if (!IsShowNoticeMark(key))
                return false;
            NotificationUtils.ResetNotification(PathOf(key));
            CommonUtil.SetBool(PathOf(key), false);
            return true;
        }

        static string PathOf(string key) => string.Format(CultureInfo.InvariantCulture, Key, key);
    }
}
