namespace Game.Features.Boxers.Shows;

/// <summary>All items with which boxers show off: victory moves, taunts, effects of rage, and looks of gloves. What a boxer shows stands in his record.</summary>
public sealed class PerformanceCoordinationManager : NormalSingleton<PerformanceCoordinationManager>
{
    /// <summary>Keeps which ones were new once, for each player.</summary>
    const string AnnouncedKey = "PerformanceCoordination";

    // By kind.
    static readonly string[] _blankIcons = ["victory_blank", "provocation_blank", "effect_blank", "Appearance_blank"];
    static readonly string[] _kindLabels =
        ["Common_RewardIcon_VictoryMotion_Name", "Common_RewardIcon_ProvokeMotion_Name", "Common_RewardIcon_RageEffect_Name", "Common_RewardIcon_GloveCostume_Name"];

    OrderedDictionary<int, UIPerformanceCoordinationListItem.ViewModel>? _items;

    /// <summary>The rows are read when they are first needed, and again with each login.</summary>
    OrderedDictionary<int, UIPerformanceCoordinationListItem.ViewModel> Items => _items ??= Read();

    public void Init(Intent it)
    {
        Reset();
        UpdateOwnInfos();
        QuorinsInventory.Instance.Added -= OnItemAdded;
        QuorinsInventory.Instance.Added += OnItemAdded;
    }

    public void Reset() => _items = null;

    public bool IsPerformanceCoordinationItem(int itemId) => Items.ContainsKey(itemId);

    /// <summary>Looks again which of them the player owns.</summary>
    public void UpdateOwnInfos()
    {
        foreach (var item in Items.Values)
            item.IsOwned = item.ItemID != 0 && QuorinsInventory.IsOwnItem(item.ItemID);
        UpdateNotification();
    }

    /// <summary>Lights the badge of each item that the player has for the first time.</summary>
    public void UpdateNotification()
    {
        var announced = Announced();
        var fresh = Items.Values.Where(item => item is { IS_SHOW: true, IsOwned: true } && !announced.Contains(item.ItemID)).ToList();
        if (fresh.Count == 0)
            return;

        fresh.ForEach(item => NotificationManager.PerformanceCoordination.Set(item.ItemMotionType, item.ItemID));
        CommonUtil.SetString(AnnouncedKey, JsonMapper.ToJson(announced.Concat(fresh.Select(item => item.ItemID)).ToList()));
    }

    public GameItemCategory? FindGameItemCategory(int itemId) => GetViewModel(itemId)?.ItemMotionType switch
    {
        MotionType.VICTORY => GameItemCategory.VICTORY,
        MotionType.PROVOKE => GameItemCategory.PROVOKE,
        MotionType.RAGE => GameItemCategory.RAGE,
        MotionType.GLOVE_COSTUME => GameItemCategory.GLOVE_COSTUME,
        _ => null,
    };

    public UIPerformanceCoordinationListItem.ViewModel? GetViewModel(int itemId) => Items.GetValueOrDefault(itemId);

    public IReadOnlyList<UIPerformanceCoordinationListItem.ViewModel> GetViewModelAll() => Items.Values;

    /// <summary>The icon of the item, else the blank one of its kind.</summary>
    public string GetItemIconName(MotionType type, int itemId) =>
        GetViewModel(itemId)?.ItemIconImage ?? _blankIcons.ElementAtOrDefault((int)type) ?? "";

    /// <summary>Its clip, effect or part; empty for anything that is no such item.</summary>
    public string GetItemResourceName(int itemId) => GetViewModel(itemId)?.ResourceName ?? "";

    /// <summary>Key of what the kind is called.</summary>
    public static string GetIconDesc(MotionType type) => _kindLabels.ElementAtOrDefault((int)type) ?? "";

    /// <summary>Lets a boxer show an item, or nothing of its kind when the item is the default one.</summary>
    public void SendPerformanceEquip(int charID, UIPerformanceCoordinationListItem.ViewModel? item, Action<bool>? onSuccess)
    {
        if (item != null && (item.ItemID == 0 || item.IsOwned))
            PerformanceCoordinationService.RequestPerformanceEquip(charID, item.ItemMotionType, item.ItemID, result => onSuccess?.Invoke(result.isSuccess));
    }

    /// <summary>They come from boxes, letters and passes: the dressing room shows at once that there is something new.</summary>
    void OnItemAdded(GameItem item, bool isNew)
    {
        if (isNew && GetViewModel(item.id) is { IsOwned: false })
            UpdateOwnInfos();
    }

    static OrderedDictionary<int, UIPerformanceCoordinationListItem.ViewModel> Read()
    {
        var items = new OrderedDictionary<int, UIPerformanceCoordinationListItem.ViewModel>();
        Add(VictoryMotionItemTable.Items.Values, row => new(MotionType.VICTORY, row, row.Icon, row.AnimationName));
        Add(ProvokeMotionItemTable.Items.Values, row => new(MotionType.PROVOKE, row, row.Icon, row.AnimationName));
        Add(RageEffectItemTable.Items.Values, row => new(MotionType.RAGE, row, row.Icon, row.EffectFxp));
        Add(GloveCostumeTable.Items.Values, row => new(MotionType.GLOVE_COSTUME, row, row.Icon, row.Parts));
        return items;

        void Add<T>(IEnumerable<T> rows, Func<T, UIPerformanceCoordinationListItem.ViewModel> make) where T : ShowItemData
        {
            foreach (var row in rows)
                items.TryAdd(row.ItemID, make(row));
        }
    }

    /// <summary>A list that can't be read counts as none: the badges light once more.</summary>
    static List<int> Announced()
    {
        try
        {
            return CommonUtil.GetString(AnnouncedKey) is { Length: > 0 } text ? JsonMapper.ToObject<List<int>>(text) ?? [] : [];
        }
        catch (JsonException)
        {
            return [];
        }
    }
}
