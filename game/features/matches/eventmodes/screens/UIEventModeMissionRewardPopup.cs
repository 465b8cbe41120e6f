namespace Game.Features.Matches.Eventmodes.Screens;

/// <summary>What a package holds, before it is won.</summary>
public sealed class UIEventModeMissionRewardPopup : UIPopupActivity
{
    const string NAME = "EventModeMissionRewardPopup";

    public static readonly IntentKey<int> INTENT_KEY_REWARD_ID = new();
    public static readonly IntentKey<Action> INTENT_KEY_CLOSE_ACTION = new();

    Action? _onEventClose;

    /// <summary>As many as a package can hold.</summary>
    public UICommonRewardIcon_ScrollListItem[] _items = [];
    public UILabel[] _names = [];

    public static void Show(int rewardID, Action? onClosed)
    {
        var it = new Intent { { INTENT_KEY_REWARD_ID, rewardID } };
        if (onClosed != null)
            it.Add(INTENT_KEY_CLOSE_ACTION, onClosed);
        UIPopupUtil.ShowPopup(NAME, it);
    }

    public override void OnCreate(Intent it)
    {
        _onEventClose = it.Get(INTENT_KEY_CLOSE_ACTION);
        if (RewardTable.Instance.GetPackageItem(it.Get(INTENT_KEY_REWARD_ID)) is not { Count: > 0 } rewardItemList)
        {
            OnCancel();
            return;
        }

        _items.Fill(rewardItemList, (icon, reward) => icon.Set(reward));
        _names.Fill(rewardItemList, (name, reward) => name.text = new CommonReward(reward).GetRewardText(null));
    }

    public override void OnClose() => _onEventClose?.Invoke();
}
