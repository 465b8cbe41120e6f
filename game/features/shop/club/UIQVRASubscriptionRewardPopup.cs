namespace Game.Features.Shop.Club;

/// <summary>What a month brings, or has just brought.</summary>
public sealed class UIQVRASubscriptionRewardPopup : UIPopupActivity
{
    public const string NAME = "QVRASubscriptionRewardPopup";
    public static readonly IntentKey<int> REWARD_PACKAGE_ID = new();

    public UIArcadeRewardContainer rewards = null!;
    public UILabel desc = null!;

    /// <param name="words">Key of what is said of it.</param>
    public static void Show(int package, string words) => UIPopupUtil.ShowPopup(NAME, new() { { REWARD_PACKAGE_ID, package }, { CONTENTS, words } });

    public override void OnCreate(Intent it)
    {
        rewards.Set(RewardTable.Instance.GetPackageItem(it.Get(REWARD_PACKAGE_ID)));
        desc.SetTextWithId(it.Get(CONTENTS)!);
    }
}
