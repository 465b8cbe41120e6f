namespace Game.Features.Boxes.Opening;

/// <summary>Clothes. Those that the player had already became tickets.</summary>
public sealed class UICostumeBoxOpenPopup : UIBoxOpenPopupBase
{
    protected override (string text, long amount) Exchange => ("Popup_Box_Tickets", _rewardTotal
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

    /// <summary>What is new comes first.</summary>
    protected override int CompareI(GameItemReward a, GameItemReward b) =>
        ((a.OriginalItemId != 0, Order(PieceOf(a)))).CompareTo((b.OriginalItemId != 0, Order(PieceOf(b))));

    protected override bool DoPlayReward(GameItemReward reward)
    {
        base.DoPlayReward(reward);
        ShowRarity(UIBoxPiece.RarityOf(reward));
        return reward.OriginalItemId == 0 && CostumeItemTable.Instance.Exists(reward.ID);
    }

    static int PieceOf(GameItemReward reward) => reward.OriginalItemId != 0 ? reward.OriginalItemId : reward.ID;
}
