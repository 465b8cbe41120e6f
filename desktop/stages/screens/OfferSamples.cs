using Engine;

namespace Desktop;

/// <summary>What the device, friends and boxes show.</summary>
public sealed class OfferSamples : IScreenSamples
{
    const int Outfit = 25301;

    public IEnumerable<(string Name, Intent Data)> Samples =>
    [
        ("PermissionExplainPopup", new() { { UIPopupActivity.TITLE, "Popup_Access_Data_Request5" },
            { PermissionExplainPopup.EXPLAINMAIN, "Popup_Access_Data_Request1" }, { PermissionExplainPopup.EXPLAINSUB, "Popup_Access_Data_Request7" } }),
        ("PermissionInGamePopup", new() { { UIPopupActivity.TITLE, "Popup_Access_Data_Request2" } }),
        ("ReviewPopup", new() { { UIPopupActivity.TITLE, "Do you like it here?" }, { UIPopupActivity.CONTENTS, "A word of yours brings others to the gym." } }),
        ("GameHistoryFoundPopup", new() { { UIGameHistoryFoundPopup.LEVEL, 34 }, { UIGameHistoryFoundPopup.USER_NAME, "Wrenfield" } }),
        ("CrackUserReportPopup", new() { { UIPopupActivity.TITLE, "Report this fight" }, { UIPopupActivity.CONTENTS, "Somebody will look at the recording. Please report only what can't be true." } }),
        ("RivalLeagueRankChangeGuidePopup", new() { { UIRivalLeagueRankChangeGuidePopup.PREVIOUS_RANK, 4 }, { UIRivalLeagueRankChangeGuidePopup.CURRENT_RANK, 11 } }),
        ("SkillSlotPurchasePopup", new() { { UISkillSlotPurchasePopup.PURCHASE_TYPE, PurchasePopupType.SkillSlot },
            { UISkillSlotPurchasePopup.SLOT_DATA, new SkillSlotItemData { PriceType = "C", Price = 300 } } }),
        ("SkillSlotPurchasePopup", new() { { UISkillSlotPurchasePopup.PURCHASE_TYPE, PurchasePopupType.GoodsSlot }, { UISkillSlotPurchasePopup.GOODS_SLOT_PRICE, 1200 } }),
        ("RewardBoxOpenPopup", Box(3)),
        ("RewardBoxOpenPopup", Box(12)),
        ("CommonCRMFeedbackPopup", new() { { UICommonCRMFeedbackPopup.REWARD_LIST, Things(8) } }),
        (UICostumeCRMFeedbackPopup.POPUP_NAME, new() { { UICommonCRMFeedbackPopup.REWARD_LIST, Clothes } }),
        ("CommonCRMFeedbackPopup_Many", new() { { UICommonCRMFeedbackPopup.REWARD_LIST, Things(22) } }),
        ("RewardPopup", Offer(102, isOpenNow: false)),
        ("RewardPopup", Offer(104, isOpenNow: true)),
        ("MailAgreedPopup", new() { { UIMailAgreedPopup.uiItem, Letter() } }),
        ("WebviewPopup", new() { { UIWebviewPopup.URL, "http://127.0.0.1:9/" }, { UIWebviewPopup.USE_BACK_BUTTON, true } }),
    ];

    static UIMailListItem Letter()
    {
        var row = new SceneObject("Letter").Add<UIMailListItem>();
        row.Mail = new()
        {
            MailSubType = (short)MailSubType.ADMIN_SYS_MSG, RewardItemType = "G", RewardItemValue = 500,
            MailContent = "The ring gets new ropes|On Thursday nobody fights between six and seven in the morning. Boxes go on opening, and whoever waits for a rematch keeps his place.",
        };
        return row;
    }

    static Intent Offer(int boxId, bool isOpenNow)
    {
        var box = BoxTable.Instance.GetBoxData(boxId)!;
        return new()
        {
            { UIPopupActivity.TITLE, StringTable.Instance.GetItem(box.BoxName) }, { UIRewardBoxPopup.BOX_IMG, box.BoxImage }, { UIRewardBoxPopup.BOX_DATA, box },
            { UIRewardBoxPopup.SLOT_ID, 1 }, { UIRewardBoxPopup.OPEN_NOW, isOpenNow },
            { UIRewardBoxPopup.OPEN_NOW_VALUE, 48 }, { UIRewardBoxPopup.CLICK_OPEN_BUTTON, (Action)(() => { }) }, { UIRewardBoxPopup.CLICK_OPEN_NOW_BUTTON, (Action)(() => { }) },
        };
    }

    static Intent Box(int count) => new()
    {
        { UIBoxOpenPopupBase.BOX_ID, 101 },
        { UIBoxOpenPopupBase.REWARD_LIST, Things(count) },
    };

    static List<GameItemReward> Clothes => [.. (RewardTable.Instance.GetPackageItem(Outfit) ?? []).Select(one => new GameItemReward(one.TYPE, one.ID, one.VALUE))];

    static List<GameItemReward> Things(int count) => [.. Enumerable.Range(0, count).Select(i => i switch
    {
        0 => new GameItemReward("G", 0, 12000),
        1 => new GameItemReward("I", 90001, 2),
        _ => new GameItemReward("I", 21101 + i % 6, 1),
    })];
}
