namespace Game.Features.Shop.Offers;

/// <summary>What a purchase brought. A single thing only passes by, several are shown until the player has seen them.</summary>
public class UICommonCRMFeedbackPopup : UIPopupActivity
{
    /// <summary>As many as the small one holds.</summary>
    const int Few = 10;
    const string NAME = "CommonCRMFeedbackPopup", SKILL_UNLOCK_SOUND = "Global_UI_Skill_Unlock";
    public static readonly IntentKey<List<GameItemReward>> REWARD_LIST = new();

    public UIGrid grid = null!;

    /// <param name="product">An offer with clothes leads to the wardrobe.</param>
    public static void Tell(List<GameItemReward?> goods, ShopBaseData? product)
    {
        var all = Together(goods.OfType<GameItemReward>());
        if (all.Count > 1)
            UIPopupUtil.ShowPopup(product is CRMProductData { FeedbackType: FeedbackType.Costume } ? UICostumeCRMFeedbackPopup.POPUP_NAME : all.Count > Few ? $"{NAME}_Many" : NAME,
                new() { { REWARD_LIST, all } });
        else if (all is [var only] && product?.category == ShopCategory.ROTATION)
            ToastCommonRewardIcon.Create([only], isRotationProduct: true).ShowCommonRewardIcon();
        else if (all is [{ TYPE: not (RewardTypes.REWARD_CASH or RewardTypes.REWARD_GOLD) } one])
            Toast.Create(OfferContents.Describe(one), Toast.eBgColorType.Blue).Show();
    }

    public override void OnCreate(Intent it)
    {
        var marks = new NewMarks();
        foreach (var reward in it.Get(REWARD_LIST)!)
            UICommonRewardIcon_ScrollListItem.Attach(GridOf(reward).transform)?.Set(reward, marks.IsNew(reward));
        grid.Reposition();
        Sounds.Play(SKILL_UNLOCK_SOUND);
    }

    protected virtual UIGrid GridOf(GameItemReward reward) => grid;

    /// <summary>Equal things are one entry with their sum. Pieces of gear stay apart, and so does what the player had already.</summary>
    static List<GameItemReward> Together(IEnumerable<GameItemReward> goods) =>
    [
        .. from one in goods
           group one by (one.TYPE, one.ID, one.OriginalItemId, GameItemTable.Instance.GetGear(one.ID) == null ? 0 : one.InventorySN) into same
           select new GameItemReward(same.First()) { VALUE = same.Sum(one => one.VALUE), OriginalItemValue = same.Sum(one => one.OriginalItemValue) },
    ];
}
