namespace Game.Platform.Login;

/// <summary>Offers diamonds to a player who links his game to the social network.</summary>
public sealed class UIFacebookConnectPopup : UIPopupActivity
{
    const string NAME = "FacebookConnectPopup", OfferedKey = "LAST_TIME_FACEBOOK_CONNECT_POPUP_WAS_OPENED";

    static readonly IntentKey<Action> INTENT_EVENTMODE_POPUP_OPEN_ACTION = new();

    static readonly TimeSpan Pause = TimeSpan.FromDays(1);

    Action? onAction;
    bool connect;

    /// <summary>Its text has a place for the diamonds.</summary>
    public UILabelHelper rewardText = null!;

    static int Reward => (int)ConstantTable.Instance[ConstantsType.SnsConnectRewardValue];

    /// <summary>This build knows the network, and the player has not linked his game to it.</summary>
    public static bool HasOffer => CustomSocial.GetPlatform(CustomSocial.FacebookPlatform) != null && !GameService.IsLinked(CustomSocial.FacebookPlatform) && Reward > 0;

    /// <summary>Once a day. False: nothing opened.</summary>
    public static bool Offer(Action? after = null)
    {
        if (!HasOffer || CommonUtil.GetElapsTime(CommonUtil.GetDateTime(OfferedKey)) < Pause)
            return false;

        CommonUtil.SetDateTime(OfferedKey, CommonUtil.UTCNow);
        UIPopupUtil.ShowPopup(NAME, new() { { INTENT_EVENTMODE_POPUP_OPEN_ACTION, after } });
        return true;
    }

    public override void OnCreate(Intent it)
    {
        onAction = it.Get(INTENT_EVENTMODE_POPUP_OPEN_ACTION);
        rewardText.DoRefresh([Reward]);
        LogManager.UserAction(LogBase.ActionName.FACEBOOK_POPUP_OPEN_AUTO);
    }

    public override void OnClose()
    {
        if (!connect)
            LogManager.UserAction(LogBase.ActionName.FACEBOOK_POPUP_CLOSE_AUTO);
    }

    public override void OnCancel()
    {
        base.OnCancel();
        onAction?.Invoke();
    }

    public void OnClickConnectButton()
    {
        connect = true;
        LogManager.UserAction(LogBase.ActionName.FACEBOOK_POPUP_CONNECT, $"{GameService.loginPlatform}");
        OnCancel();
        PlatformLinks.Add(CustomSocial.FacebookPlatform);
    }
}
