namespace Game.Features.Boxes.Opening;

/// <summary>Clothes. Those that the player had already became tickets.</summary>
public sealed class UICostumeBoxOpenPopup : UIBoxOpenPopupBase
{
    protected override (string text, long amount) Exchange => ("Popup_Box_Tickets", Contents._rewardTotal
        .Where(reward => reward.ID == ConsumeItemTable.Instance.GetGiftReceitItemID).Sum(reward => (long)reward.OriginalItemValue));

    /// <summary>In front of the mirror, with all else that fits.</summary>
    public override void OnClickWear()
    {
        var row = GameItemTable.Instance.GetItemData(Chosen?.ID ?? 0) as CostumeItemData;
        OnPopupCancel();
        if (row != null)
            OutfitPanel.TryOn(row);
        else
            GameManager.Goto("ShowCostumeShop");
    }

    protected override bool Show(GameItemReward reward)
    {
        piece.Show(reward);
        return reward.OriginalItemId == 0 && GameItemTable.Instance.GetItemData(reward.ID) is CostumeItemData;
    }
}
