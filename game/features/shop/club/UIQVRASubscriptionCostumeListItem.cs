namespace Game.Features.Shop.Club;

/// <summary>Something that only members wear, and the month that brings it.</summary>
public sealed class UIQVRASubscriptionCostumeListItem : SceneComponent
{
    public UICommonRewardIcon_RecyclingScrollListItem icon = null!;
    public UILabel itemName = null!;
    public UILabelHelper caption = null!, desc = null!;

    public void SetUI(CostumeBenefitListData entry)
    {
        var costume = new RewardItem(RewardTypes.REWARD_ITEM, entry.ItemID, 1);
        icon.Set(costume);
        itemName.text = costume.GetName();
        caption.SetTextWithId(entry.CostumeBenefitTitle);
        desc.SetTextWithId(entry.CostumeBenefitDesc);
    }
}
