namespace Desktop;

/// <summary>Messages and questions.</summary>
public sealed class CommonSamples : IScreenSamples
{
    public IEnumerable<(string Name, Intent Data)> Samples =>
    [
        ("CommonPopup", Message(eCommonPopupType.OK, "Your boxers are as fresh as they can be.")),
        ("CommonPopup", Message(eCommonPopupType.OK_CANCEL, "You do not have enough gold. You can pay with diamonds instead.")),
        ("CommonPopup", Message(eCommonPopupType.YES_NO, "The game server does not answer. Try again?", ("ON_YES_NAME", "Try again"), ("ON_NO_NAME", "To the title"))),
        ("CommonPopup", Message(eCommonPopupType.ONE_TWO, "Both gloves fit. Which one do you want to keep?", ("ONE_NAME", "Sting"), ("TWO_NAME", "Swing"))),
        ("CommonPopup", Message(eCommonPopupType.PROGRESS, "One moment, please.")),
        ("CommonPopup", Message(eCommonPopupType.OK, string.Join(' ', Enumerable.Repeat("Everything that a boxer wears must be his own, or that of somebody who knows it.", 8)))),
        ("CommonRewardPopup", Reward("G", 12000)),
        ("CommonRewardPopup", Reward("C", 150, ("SENDMAIL", true))),
        ("CommonRequireResourcePopup", new() { ["Title"] = "Gold", ["Desc"] = "You do not have enough gold. You can pay with diamonds instead.", ["BtnLabel"] = "Pay", ["PriceType"] = "C", ["Price"] = "1320" }),
        ("CommonRequireResourcePopup", new() { ["Title"] = "Diamonds", ["Desc"] = "You do not have enough diamonds. The shop has more." }),
        ("CommonCostPopup", new() { ["TITLE"] = "A larger bag", ["CONTENT"] = "There will be room for 20 more pieces of gear.", ["COST_BTN_NAME"] = "Get it", ["COST_VALUE"] = "200", ["COST_TYPE"] = "C" }),
        ("CommonNewCostPopup", new() { ["TITLE"] = "New coach", ["CONTENTS"] = "Walt trains with you for a week.", ["TEXT_CONFIRM"] = "Hire", ["COST_VALUE"] = "30,000", ["COST_TYPE"] = "G" }),
        ("CommonImagePopup", new() { ["TITLE"] = "Well protected", ["CONTENTS"] = "This player's shield keeps all challenges away.", ["IMAGE"] = "Textures/Reward_Icon/ZRH_InappGUI_itm_Battleshield", ["POPUP_TYPE"] = CommonImagePopupType.OK_CANCEL }),
        ("CommonPurchaseImagePopup", new() { ["TITLE"] = "Steel box", ["CONTENTS_TEXT"] = "A piece of gear of the third grade or better.", ["PURCHASE_COST_TYPE"] = "C", ["PURCHASE_COST_AMOUNT"] = "480" }),
        ("CommonlllustPopup", Message(eCommonPopupType.YES_NO, "What you buy stays on this device. Sign in to keep it for good.", ("ON_YES_NAME", "Sign in"), ("ON_NO_NAME", "Later"))),
        ("CommonHelpPopup", new() { ["TYPE"] = HelpPopupType.TrainingShop }),
        ("SystemCommonPopup", Message(eCommonPopupType.OK, "There is a newer version of the game. Please install it.")),
    ];

    static Intent Reward(string type, int amount, params (string Key, object Value)[] more)
    {
        var reward = new CommonReward(new(type, 0, amount));
        var it = new Intent { ["TITLE"] = "Reward", ["REWARD"] = reward, ["NAME"] = reward.GetRewardText(null), ["DESC"] = reward.GetRewardDesc() };
        foreach (var (key, value) in more)
            it[key] = value;
        return it;
    }

    static Intent Message(eCommonPopupType type, string text, params (string Key, object Value)[] more)
    {
        var it = new Intent { ["TITLE"] = type == eCommonPopupType.PROGRESS ? "Signing in" : "The gym", ["CONTENTS"] = text, ["POPUP_TYPE"] = type };
        foreach (var (key, value) in more)
            it[key] = value;
        return it;
    }
}
