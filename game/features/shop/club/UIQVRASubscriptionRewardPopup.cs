namespace Game.Features.Shop.Club;

/// <summary>What a month brings, or has just brought.</summary>
public sealed class UIQVRASubscriptionRewardPopup : UIPopupActivity
{
    public const string NAME = "QVRASubscriptionRewardPopup";
    public static readonly IntentKey<int> REWARD_PACKAGE_ID = new();
    public static readonly IntentKey<bool> IS_NEW = new();

    public UIArcadeRewardContainer rewards = null!;
    public UILabel desc = null!;

    public static void Show(int package, bool isNew) => UIPopupUtil.ShowPopup(NAME, new() { { REWARD_PACKAGE_ID, package }, { IS_NEW, isNew } });

    public override void OnCreate(Intent it)
    {
        rewards.Set(RewardTable.Instance.GetPackageItem(it.Get(REWARD_PACKAGE_ID)));
        desc.SetTextWithId(it.Get(IS_NEW) ? "Popup_RewardConfrim_ToMail" : "Club_Month_Reward");
    }

    public override void OnClose()
    {
    }
}
