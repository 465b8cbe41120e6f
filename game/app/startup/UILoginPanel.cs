namespace Game.App.Startup;

/// <summary>Lets a player choose how to log in when nothing from an earlier login helps.</summary>
public sealed class UILoginPanel : SceneComponent, IEarlyScreen
{
    readonly Dictionary<PlatformType, UIPlatformItem> platforms = [];

    /// <summary>The ways to log in.</summary>
    public UIGrid curGrid = null!;

    public event Action<PlatformType>? clickLogin;

    public void Show(bool show) => sceneObject.active = show;

    /// <summary>Whoever can't log in finds no other way to it.</summary>
    public void OnClickSupport() =>
        UIPopupUtil.ShowWebviewPopup(ZyvKitClient.GetCsUrl(GameService.LastLoginUserId, GameService.LastLoginUserName), StringTable.Instance.GetItem("Title_Login_Help"));

    public void OnClickGuest() => OnClickLogin(PlatformType.GUEST);

    public void OnClickDefaultPlatform() => OnClickLogin(CustomSocial.DefaultPlatform);

    public void OnClickApplePlatform() => OnClickLogin(CustomSocial.ApplePlatform);

    public void OnClickFacebookPlatform() => OnClickLogin(CustomSocial.FacebookPlatform);

    public void OnClickLogin(PlatformType platformType)
    {
        if (!CheckAccountLostWarning(platformType))
            Execute(platformType);
    }

    public void Execute(PlatformType platformType) => clickLogin?.Invoke(platformType);

    /// <summary>Who plays as a guest and logs in elsewhere may not find back. True: he is asked first.</summary>
    public bool CheckAccountLostWarning(PlatformType targetPlatform)
    {
        if (GameService.LastLoginPlatform != PlatformType.GUEST || !GameService.IsLinked(PlatformType.GUEST) || targetPlatform == PlatformType.GUEST)
            return false;

        UIPopupUtil.ShowCommonPopup(
            StringTable.Instance.GetItem("Popup_WarningGuestLogin_Title"), StringTable.Instance.GetItem("Popup_WarningGuestLogin_Desc"),
            eCommonPopupType.OK_CANCEL, () => Execute(targetPlatform), textYes: StringTable.Instance.GetItem("Popup_LostKey_Button_Anew"));
        return true;
    }

    protected override void Started()
    {
        foreach (var item in sceneObject.AllBelow<UIPlatformItem>(hiddenToo: true))
            platforms.Add(item.platformType, item);
    }

    protected override void Enabled() => curGrid.Reposition();
}
