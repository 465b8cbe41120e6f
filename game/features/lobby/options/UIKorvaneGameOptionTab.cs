using Settings = Game.Core.Options;

namespace Game.Features.Lobby.Options;

/// <summary>Sound, picture, language and the player's account.</summary>
public sealed class UIKorvaneGameOptionTab : UIOptionTab
{
    /// <summary>The places in <see cref="buttonsAccount"/>.</summary>
    enum eButtonAccount { SignOut, DeleteAccount }

    /// <summary>What the popups of this page ask. An empty id gives no text.</summary>
    public sealed class PopupInfo
    {
        public eCommonPopupType type = eCommonPopupType.OK_CANCEL;
        public string titleId = "", descId = "", okId = "", cancelId = "";
    }

    public UISlider soundSlider = null!, bgmSlider = null!;
    public UILabel soundValue = null!, bgmValue = null!;
    public UIToggle? vibrationToggle;
    public UIToggle fullScreenToggle = null!;

    /// <summary>The row of the switch; only some devices can vibrate.</summary>
    public SceneObject? vibrationObj;
    public UIKorvaneLanguageChangePopup languageChangePopup = null!;

    /// <summary>The accounts with which this game can be linked.</summary>
    public UIPlatformItem[] _platformItems = [];
    public UICustomButton[] buttonsAccount = [];
    public ChildLayout tableButtons = null!;
    public PopupInfo popupWithdraw = new(), popupLogoutCommon = new(), popupLogoutGooglePlay = new();

    public override void OnEnterPanel() => Fill(() =>
    {
        (soundSlider.value, bgmSlider.value) = (Math.Clamp(Settings.soundVolume, 0, 1), Math.Clamp(Settings.bgmVolume, 0, 1));
        vibrationToggle?.value = Settings.vibration;
        vibrationObj?.active = Device.canVibrate;
        fullScreenToggle.value = WindowPlace.fullScreen;
        languageChangePopup.Init();
        RefreshAccount();
        ShowVolumes();
    });

    public void OnChangeSoundValue()
    {
        ShowVolumes();
        if (isInitialized)
            Settings.SetVolume(Math.Clamp(soundSlider.value, 0, 1), isBgm: false);
    }

    public void OnChangeBgmValue()
    {
        ShowVolumes();
        if (!isInitialized)
            return;

        var wasSilent = Settings.bgmVolume <= 0;
        Settings.SetVolume(Math.Clamp(bgmSlider.value, 0, 1), isBgm: true);
        Settings.Apply();
        if (wasSilent && Settings.bgmVolume > 0 && GameManager.sceneManager is { } scenes)
            SoundManager.OnSceneEnter(scenes.sceneData);
    }

    public void OnSoundPlus() => Step(soundSlider, 1);

    public void OnSoundMinus() => Step(soundSlider, -1);

    public void OnBgmPlus() => Step(bgmSlider, 1);

    public void OnBgmMinus() => Step(bgmSlider, -1);

    public void OnVibrationToggle()
    {
        if (isInitialized && vibrationToggle != null)
            Settings.vibration = vibrationToggle.value;
    }

    public void OnFullScreenToggle()
    {
        if (isInitialized)
            WindowPlace.fullScreen = fullScreenToggle.value;
    }

    public void OnClickDefaultPlatform() => Link(CustomSocial.DefaultPlatform);

    public void OnClickFacebookPlatform() => Link(CustomSocial.FacebookPlatform);

    public void OnClickApplePlatform() => Link(CustomSocial.ApplePlatform);

    public void OnClickWithdraw()
    {
        if (!UIKorvaneOptionPopup.WaitsForMatch())
            UIPopupUtil.AskBeforeLossByStringID(popupWithdraw.titleId, popupWithdraw.descId, popupWithdraw.okId, GameService.Withdraw);
    }

    /// <summary>Whoever has linked no account would lose the game with the logout, and may link one first. Closing the question does neither.</summary>
    public void OnClickLogOut()
    {
        if (UIKorvaneOptionPopup.WaitsForMatch())
            return;
        if (GameService.IsLinked(CustomSocial.DefaultPlatform))
            ShowPopup(popupLogoutCommon, GameService.Logout);
        else
            UIPopupUtil.ShowOneTwoPopup(Text(popupLogoutGooglePlay.titleId), Text(popupLogoutGooglePlay.descId), OnClickDefaultPlatform, GameService.Logout,
                Text(popupLogoutGooglePlay.okId), Text(popupLogoutGooglePlay.cancelId));
    }

    /// <summary>The window can change by its key too.</summary>
    protected override void EachFrame()
    {
        if (isInitialized && fullScreenToggle.value != WindowPlace.fullScreen)
            fullScreenToggle.value = WindowPlace.fullScreen;
    }

    static string Text(string id) => id.Length > 0 ? StringTable.Instance.GetItem(id) : "";

    static void ShowPopup(PopupInfo info, OnClickAction ok) =>
        UIPopupUtil.ShowCommonPopup(Text(info.titleId), Text(info.descId), info.type, ok, textYes: Text(info.okId));

    /// <summary>A slider tells of its new value by itself.</summary>
    static void Step(UISlider slider, int steps) => slider.value = Math.Clamp(slider.value + steps / (float)Math.Max(1, slider.numberOfSteps - 1), 0, 1);

    void Link(PlatformType platform)
    {
        if (!UIKorvaneOptionPopup.WaitsForMatch())
            PlatformLinks.Add(platform, () =>
            {
                if (!isGone)
                    RefreshAccount();
            });
    }

    void RefreshAccount()
    {
        Array.ForEach(_platformItems, static item => item.Refresh());
        buttonsAccount[(int)eButtonAccount.SignOut].isEnabled = GameService.canLogout;
        buttonsAccount[(int)eButtonAccount.DeleteAccount].isEnabled = GameService.canWithdraw;
        tableButtons.repositionNow = true;
    }

    void ShowVolumes() => (soundValue.text, bgmValue.text) = ($"{soundSlider.value:p0}", $"{bgmSlider.value:p0}");
}
