namespace Game.UI.Framework.Popups;

public static partial class UIPopupShortcut
{
    /// <summary>What may be in a box, and how likely.</summary>
    public static void ShowBoxDetailViewPopup(int boxID)
    {
        if (BoxTable.Instance.GetBoxData(boxID) is { } box)
            UIPopupUtil.ShowPopup(UIBoxDetailViewPopup.NAME, new() { { UIBoxDetailViewPopup.BOX_DATA, box } });
    }

    /// <param name="slotid">None for a box that the shop sells.</param>
    /// <param name="OnOpenButton">None for a box that is only shown.</param>
    public static void ShowRewardBoxPopup(BoxData boxData, bool isOpenNow, int immediatlyPrice, int? slotid, Action? OnOpenButton, Action? OnOpenNowButton,
        Action? OnOpenAd = null, Action? OnClickReserveButton = null)
    {
        var it = new Intent
        {
            { UIPopupActivity.TITLE, Text(boxData.BoxName) }, { UIRewardBoxPopup.BOX_IMG, boxData.BoxImage }, { UIRewardBoxPopup.BOX_DATA, boxData },
            { UIRewardBoxPopup.OPEN_NOW, isOpenNow }, { UIRewardBoxPopup.OPEN_NOW_VALUE, immediatlyPrice },
            { UIRewardBoxPopup.CLICK_OPEN_BUTTON, OnOpenButton }, { UIRewardBoxPopup.CLICK_OPEN_NOW_BUTTON, OnOpenNowButton },
            { UIRewardBoxPopup.CLICK_OPEN_AD_BUTTON, OnOpenAd }, { UIRewardBoxPopup.CLICK_RESERVE_BUTTON, OnClickReserveButton },
        };
        if (slotid != null)
            it.Add(UIRewardBoxPopup.SLOT_ID, slotid.Value);
        UIPopupUtil.ShowPopup(UIRewardBoxPopup.NAME, it);
    }

    /// <summary>What the player had better do with his boxes before he fights.</summary>
    public static void ShowBoxAdvice(BoxAdvice advice, OnClickAction onFollow, OnClickAction onFight)
    {
        if (advice.Step == eBoxStep.Know)
        {
            ShowRewardBoxSlotFull(onFollow, onFight);
            return;
        }

        var (title, why) = advice switch
        {
            { Step: eBoxStep.Open, IsFull: false } or { Step: eBoxStep.Open, Slot: PlayerTimeBox.WinningBoxSlotId } => ("Popup_BoxReady_Title", "Popup_BoxReady_Desc"),
            { Step: eBoxStep.Open, Next: 0 } => ("Popup_BoxSlotFullGuide_Title", "Popup_BoxSlotFull_Ready_Desc"),
            { Step: eBoxStep.Open } => ("Popup_BoxSlotFullGuide_Title", "Popup_BoxSlotFull_ReadyNext_Desc"),
            { IsFull: true } => ("Popup_BoxSlotFullGuide_Title", "Popup_BoxSlotFull_Waits_Desc"),
            _ => ("Popup_BoxWaits_Title", "Popup_BoxWaits_Desc"),
        };
        UIPopupUtil.ShowOneTwoPopup(Text(title), Text(why), onFollow, onFight,
            Text(advice.Step == eBoxStep.Open ? "Popup_BoxSlotFull_Ready_Button" : "Popup_BoxSlotFull_Waits_Button"), Text("Popup_BoxSlotFullGuide_Button"));
    }

    /// <summary>A win would bring no box, since there is no room for one.</summary>
    public static void ShowRewardBoxSlotFull(OnClickAction onAnotherTask, OnClickAction onContinue) =>
        UIPopupUtil.ShowPopup("RewardMessegePopup", new() { { UILeagueRewardFullPopup.ON_ONE, onAnotherTask }, { UILeagueRewardFullPopup.ON_TWO, onContinue } });
}
