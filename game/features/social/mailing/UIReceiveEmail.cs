namespace Game.Features.Social.Mailing;

/// <summary>The row of the settings in which the player asks for news by e-mail, or takes his address back.</summary>
public sealed class UIReceiveEmail : SceneComponent
{
    public UIActivateObjects toggleRegistered = null!;

    /// <summary>The first address brings something.</summary>
    public SceneObject bonusBadge = null!;

    public void Refresh()
    {
        if (isGone)
            return;
        sceneObject.active = MailingService.isEnabled;
        toggleRegistered.Set(MailingService.isRegistered);
        bonusBadge.active = !MailingService.receivedReward;
    }

    public void OnSubscribe() => MailingService.GetStatus(_ =>
    {
        if (MailingService.isRegistered)
            Refresh();
        else
            UIPopupUtil.ShowPopup("RegisterMailPopup", new() { { UIRegisterMailPopup.ON_CLOSE, (Action)LookAgain } });
    });

    public void OnUnsubscribe() => UIPopupUtil.ShowCommonPopupByStringID(
        "OptionPopup_Emailcollect_Unsubscribe_Title", "OptionPopup_Emailcollect_Unsubscribe_Desc", eCommonPopupType.OK_CANCEL, () => MailingService.Unregister(result =>
        {
            if (!result.isSuccess)
                UIPopupShortcut.ShowErrorCode(QuorinsResult.ErrorTag.CLIENT, result.returnValue, "", null);
            else
                UIPopupUtil.ShowCommonPopupByStringID("OptionPopup_Emailcollect_UnsubscribeCompleted_Title", "OptionPopup_Emailcollect_UnsubscribeCompleted_Desc", eCommonPopupType.OK);
            Refresh();
        }), textYesID: "OptionPopup_Email_Unsubscribe");

    /// <summary>Only the service knows whether the address was taken, and it pays for the first.</summary>
    void LookAgain() => MailingService.GetStatus(_ => Refresh());
}
