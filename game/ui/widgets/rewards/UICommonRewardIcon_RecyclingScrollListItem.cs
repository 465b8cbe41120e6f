namespace Game.UI.Widgets.Rewards;

/// <summary>A reward in a list: it tells its owner what was clicked, pressed or dragged.</summary>
public class UICommonRewardIcon_RecyclingScrollListItem : SceneComponent
{
    public const string COMMON_REWARD_ICON_PREFAB_PATH = "CommonRewardIcon_RecyclingScrollListItem";

    string _currentItemType = "";
    int _currentItemID;

    /// <summary>All things that the one icon stands for; empty for a single one.</summary>
    IReadOnlyList<RewardItem> _package = [];

    public UICommonRewardIcon _commonRewardIcon = null!;
    public SceneObject? _selectedImage;

    /// <summary>Several things in one icon were clicked.</summary>
    public event Action<IReadOnlyList<RewardItem>>? OnClickPackage;

    /// <summary>Anything else was clicked: its kind and number.</summary>
    public event Action<string, int>? OnClickItemID;

    public event Action<string, int, Vector3>? OnPressItemIDWithPos;
    public event Action? OnRelease;

    /// <summary>True when a drag begins.</summary>
    public event Action<bool>? OnDragStartOrEnd;

    [Runtime] public bool IsSelected { get; set => _selectedImage?.active = field = value; }

    public void Set(RewardItem reward)
    {
        SetCurrentItemInfo(reward.TYPE, reward.ID);
        _commonRewardIcon.Set(reward, true, true, reward.VALUE);
    }

    /// <summary>The first of them, and how many other things come with it.</summary>
    public void SetAll(IReadOnlyList<RewardItem> rewards)
    {
        Set(rewards[0]);
        _package = rewards;
        _commonRewardIcon.ShowMore(rewards);
    }

    /// <summary>Something that the player has just received.</summary>
    public void Set(GameItemReward reward, bool isNew)
    {
        SetCurrentItemInfo(reward.TYPE, reward.ID);
        _commonRewardIcon.Init(reward, isNew, showPremiumFx: true);
    }

    /// <summary>A package as one icon: its own picture, or that of the first thing in it.</summary>
    public virtual void SetPackage(int packageID)
    {
        var rewards = RewardTable.Instance.GetPackageItem(packageID) ?? [];
        if (rewards is [var first, ..])
            SetCurrentItemInfo(first.TYPE, first.ID);
        else
            SetCurrentItemInfo("", 0);
        _package = rewards;
        _commonRewardIcon.SetPackage(packageID);
    }

    public void SetCurrentItemInfo(string type, int itemID) => (_currentItemType, _currentItemID, _package) = (type, itemID, []);

    public virtual void OnClickEvent()
    {
        if (_package.Count > 1)
            OnClickPackage?.Invoke(_package);
        else if (_currentItemType.Length > 0)
            OnClickItemID?.Invoke(_currentItemType, _currentItemID);
    }

    public void OnPressEvent()
    {
        if (_currentItemType.Length > 0)
            OnPressItemIDWithPos?.Invoke(_currentItemType, _currentItemID, transform.position);
    }

    public void OnReleaseEvent() => OnRelease?.Invoke();

    void OnDragStart() => OnDragStartOrEnd?.Invoke(true);

    void OnDragEnd() => OnDragStartOrEnd?.Invoke(false);
}
