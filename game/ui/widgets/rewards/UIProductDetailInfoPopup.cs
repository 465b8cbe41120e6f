namespace Game.UI.Widgets.Rewards;

/// <summary>One thing: its picture, its name and what it is good for.</summary>
public sealed class UIProductDetailInfoPopup : UIPopupActivity
{
    public const string NAME = "ProductDetailInfoPopup";
    public static readonly IntentKey<RewardItem> REWARD = new();

    public UILabel title = null!, desc = null!;
    public UICommonRewardIcon reward = null!;

    public override void OnCreate(Intent it)
    {
        var what = it.Get(REWARD)!;
        title.text = what.GetName();
        reward.Init(what, 1);
        desc.text = GameItemTable.Instance.GetItemData(what.ID) is { descID.Length: > 0 } item ? StringTable.Instance.GetItem(item.descID) : what.GetDesc();
    }

    public override void OnClose()
    {
    }
}
