namespace Game.Features.Events.Modes.Screen;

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

        for (var i = 0; i < _items.Length; i++)
        {
            _items[i].sceneObject.active = _names[i].sceneObject.active = i < rewardItemList.Count;
            if (i >= rewardItemList.Count)
                continue;
            _items[i].Set(rewardItemList[i]);
            _names[i].text = new CommonReward(rewardItemList[i]).GetRewardText(null);
        }
    }

    public override void OnClose() => _onEventClose?.Invoke();
}
