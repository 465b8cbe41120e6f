namespace Game.Features.Player;

/// <summary>Something for the profile or the ring, as it looks, and how one gets it.</summary>
public sealed class UIProfileItemDetailViewPopup : UIPopupActivity
{
    public const string POPUP_NAME = "ProfileItemDetailViewPopup";
    public static readonly IntentKey<int> INTENT_KEY_ITEM_INDEX = new();
    public static readonly IntentKey<GameItemCategory> INTENT_KEY_ITEM_CATEGORY = new();

    public UILabel _title = null!, _desc = null!;
    public UICommonRewardIcon _rewardIcon = null!;

    public override void OnCreate(Intent it)
    {
        if (!SetFields(it.Get(INTENT_KEY_ITEM_INDEX), it.Get(INTENT_KEY_ITEM_CATEGORY)))
            OnCancel();
    }

    /// <summary>False when there is no such thing.</summary>
    bool SetFields(int itemID, GameItemCategory category)
    {
        var (name, desc) = category switch
        {
            GameItemCategory.PROFILE when ProfileItemTable.Instance.GetProfileImageData(itemID) is { } picture => (picture.ImgName, picture.AcquireDesc),
            GameItemCategory.FRAME when ProfileFrameItemTable.Instance.GetProfileFrameItemData(itemID) is { } frame => (frame.Name, frame.Desc),
            GameItemCategory.NICKNAME when ProfileNicknameItemTable.Instance.GetProfileNicknameItemData(itemID) is { } style => (style.Name, style.Desc),
            _ when PerformanceCoordinationManager.Instance.GetViewModel(itemID) is { } show => (show.NameKey, show.DescKey),
            _ => ("", ""),
        };
        if (name.Length == 0)
            return false;

        _rewardIcon.Set(new(category == GameItemCategory.PROFILE ? RewardTypes.REWARD_PROFILE : RewardTypes.REWARD_ITEM, itemID, 1), true, false, 1);
        _rewardIcon.SetDetailViewStyle();
        _title.text = StringTable.Instance.GetItem(name);
        _desc.text = category == GameItemCategory.GLOVE_COSTUME ? StringTable.Instance.Format(desc, _title.text) : StringTable.Instance.GetItem(desc);
        return true;
    }
}
