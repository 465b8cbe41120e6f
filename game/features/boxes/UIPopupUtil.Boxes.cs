namespace Game.UI.Framework.Popups;

public static partial class UIPopupUtil
{
    public static void ShowBoxOpenPopup(int boxID, List<GameItemReward> rewardList, int productID = 0, OnClickAction? action = null)
    {
        var it = new Intent { { UIBoxOpenPopupBase.BOX_ID, boxID }, { UIBoxOpenPopupBase.REWARD_LIST, rewardList }, { UIBoxOpenPopupBase.ACTION, action },
            { UIBoxOpenPopupBase.PRODUCT_ID, productID } };

        // A box may have an opening of its own.
        ShowPopup(BoxTable.Instance.GetBoxData(boxID) is { OpenSequenceName.Length: > 0 } box ? box.OpenSequenceName : "RewardBoxOpenPopup", it);
    }
}
