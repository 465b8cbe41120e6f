namespace Game.UI.Widgets.Rewards;

/// <summary>
/// A reward that explains itself: pressed it says what it is, clicked it opens what else there is to say. Put one into a screen with
/// "RewardCell", or a row of them with "RewardRow".
/// </summary>
public sealed class UICommonRewardIcon_RecyclingScrollListItem : SceneComponent
{
    public const string COMMON_REWARD_ICON_PREFAB_PATH = "CommonRewardIcon_RecyclingScrollListItem";

    RewardItem? _reward;

    /// <summary>All that it stands for, when that is more than one thing.</summary>
    IReadOnlyList<RewardItem> _package = [];

    public UICommonRewardIcon _commonRewardIcon = null!;
    public SceneObject? _selectedImage;

    /// <summary>Takes the click, in place of the details.</summary>
    [Runtime] public Action? OnClick { get; set; }

    [Runtime] public bool IsSelected { get; set => _selectedImage?.active = field = value; }

    public static UICommonRewardIcon_RecyclingScrollListItem? Attach(Transform parent) =>
        parent.AttatchObject<UICommonRewardIcon_RecyclingScrollListItem>($"prefabs/ui/listitems/{COMMON_REWARD_ICON_PREFAB_PATH}");

    public void Set(RewardItem reward)
    {
        (_reward, _package) = (reward, []);
        _commonRewardIcon.Set(reward, true, true, reward.VALUE);
    }

    /// <summary>Something that the player has just received.</summary>
    public void Set(GameItemReward reward, bool isNew)
    {
        (_reward, _package) = (reward, []);
        _commonRewardIcon.Init(reward, isNew, showPremiumFx: false);
    }

    /// <summary>A package as one icon: its own picture, or that of the first thing in it.</summary>
    public void SetPackage(int packageID)
    {
        _package = RewardTable.Instance.GetPackageItem(packageID) ?? [];
        _reward = _package.Count > 0 ? _package[0] : null;
        _commonRewardIcon.SetPackage(packageID);
    }

    public void OnClickEvent()
    {
        if (OnClick != null)
            OnClick();
        else if (_package.Count > 1)
            UIPopupShortcut.ShowPackageDetailViewPopup(_package, "Shop_Odds");
        else if (_reward is { } reward)
            UIPopupShortcut.ShowProductDetailInfoPopup(reward.TYPE, reward.ID);
    }

    void OnPress(bool pressed)
    {
        var at = transform.position;
        if (pressed && _reward is { } reward && !GameItemManager.IsGameItemDetailInfoEnable(reward.TYPE, reward.ID))
            UIToolTipController.Show(reward.TYPE, reward.ID, at.X, at.Y, at.Z);
        else
            UIToolTipController.Hide();
    }

    void OnDragStart() => UIToolTipController.Hide();
}
