using Engine;

namespace Desktop;

/// <summary>What the device, friends and boxes show.</summary>
public sealed class OfferSamples : IScreenSamples
{
    static readonly FriendProfileData _friend = new() { UserName = "Marta", FacebookId = "1" };

    public IEnumerable<(string Name, Intent Data)> Samples =>
    [
        ("PermissionExplainPopup", new() { ["TITLE"] = "Popup_Access_Data_Request5", ["EXPLAINMAIN"] = "Popup_Access_Data_Request1", ["EXPLAINSUB"] = "Popup_Access_Data_Request7" }),
        ("PermissionInGamePopup", new() { ["TITLE"] = "Popup_Access_Data_Request2" }),
        ("ReviewPopup", new() { ["TITLE"] = "Do you like it here?", ["CONTENTS"] = "A word of yours brings others to the gym." }),
        ("GameHistoryFoundPopup", new() { ["LEVEL"] = 34, ["USER_NAME"] = "Wrenfield" }),
        ("CommonSendPopup", new() { ["TITLE"] = "A gift", ["SENDTYPELABEL"] = "Goes to", ["NAME"] = "Marta", ["DESC"] = "A friend point for every day that you train together.", ["FriendData"] = _friend }),
        ("CommonSendPopup", new() { ["TITLE"] = "Come and fight", ["SENDTYPELABEL"] = "Goes to", ["NAME"] = "Oleg", ["DESC"] = "Invite somebody to the gym. Both of you get something for it." }),
        ("CrackUserReportPopup", new() { ["TITLE"] = "Report this fight", ["CONTENTS"] = "Somebody will look at the recording. Please report only what can't be true." }),
        ("RivalLeagueRankChangeGuidePopup", new() { ["PREVIOUS_RANK"] = 4, ["CURRENT_RANK"] = 11 }),
        ("SkillSlotPurchasePopup", new() { ["PURCHASE_TYPE"] = PurchasePopupType.SkillSlot, ["SLOT_DATA"] = new SkillSlotItemData { PriceType = "C", Price = 300 } }),
        ("SkillSlotPurchasePopup", new() { ["PURCHASE_TYPE"] = PurchasePopupType.GoodsSlot, ["GOODS_SLOT_PRICE"] = 1200 }),
        ("RewardBoxOpenPopup", Box(3)),
        ("RewardBoxOpenPopup", Box(12)),
        ("RewardPopup", Offer(102, isOpenNow: false)),
        ("RewardPopup", Offer(104, isOpenNow: true)),
        ("MailAgreedPopup", new() { ["uiItem"] = Letter() }),
        ("WebviewPopup", new() { ["URL"] = "http://127.0.0.1:9/", ["USE_BACK_BUTTON"] = true }),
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
            ["TITLE"] = StringTable.Instance.GetItem(box.BoxName), ["BOX_IMG"] = box.BoxImage, ["BOX_DATA"] = box, ["SLOT_ID"] = 1, ["OPEN_NOW"] = isOpenNow,
            ["OPEN_NOW_VALUE"] = 48, ["CLICK_OPEN_BUTTON"] = (Action)(() => { }), ["CLICK_OPEN_NOW_BUTTON"] = (Action)(() => { }),
        };
    }

    static Intent Box(int count) => new()
    {
        ["BOX_ID"] = 101,
        ["REWARD_LIST"] = Enumerable.Range(0, count).Select(i => i switch
        {
            0 => new GameItemReward("G", 0, 12000),
            1 => new GameItemReward("I", 90001, 2),
            _ => new GameItemReward("I", 21101 + i % 6, 1),
        }).ToList(),
    };
}
