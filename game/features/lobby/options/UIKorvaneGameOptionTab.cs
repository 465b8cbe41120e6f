using Settings = Game.Core.Options;

namespace Game.Features.Lobby.Options;

/// <summary>Sound, picture, language and the player's account.</summary>
public sealed class UIKorvaneGameOptionTab : UITabActivity
{
    /// <summary>What the popups of this page ask. An empty id gives no text.</summary>
    public sealed class PopupInfo
    {
        public eCommonPopupType type = eCommonPopupType.OK_CANCEL;
        public string titleId = "", descId = "", okId = "", cancelId = "";
    }

    /// <summary>Controls tell of the values that they are given on the way in, too.</summary>
    bool isInitialized;

    public UISlider soundSlider = null!, bgmSlider = null!;
    public UILabel soundValue = null!, bgmValue = null!;
    public UIToggle? vibrationToggle;

    /// <summary>The row of the switch; only some devices can vibrate.</summary>
    public SceneObject? vibrationObj;
    public UIKorvaneLanguageChangePopup languageChangePopup = null!;
    public UICustomButton signOut = null!, deleteAccount = null!;
    public PopupInfo popupWithdraw = new(), popupLogoutCommon = new(), popupLogoutGooglePlay = new();

    public override void OnEnterPanel()
    {
        isInitialized = false;
        (soundSlider.value, bgmSlider.value) = (Math.Clamp(Settings.soundVolume, 0, 1), Math.Clamp(Settings.bgmVolume, 0, 1));
        vibrationToggle?.value = Settings.vibration;
        vibrationObj?.active = Device.canVibrate;
        languageChangePopup.Init();
        (signOut.isEnabled, deleteAccount.isEnabled) = (GameService.canLogout, GameService.canWithdraw);
        ShowVolumes();
        StartRoutine(BeginToListen());
    }

    public override void OnLeavePanel()
    {
    }

    public override void OnClose()
    {
    }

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

    public void OnVibrationToggle()
    {
        if (isInitialized && vibrationToggle != null)
            Settings.vibration = vibrationToggle.value;
    }

    public void OnClickWithdraw() => ShowPopup(popupWithdraw, GameService.Withdraw, null);

    /// <summary>Whoever has linked no account would lose the game with the logout, and may link one first.</summary>
    public void OnClickLogOut()
    {
        if (GameService.IsLinked(CustomSocial.DefaultPlatform))
            ShowPopup(popupLogoutCommon, GameService.Logout, null);
        else
            ShowPopup(popupLogoutGooglePlay, OnClickDefaultPlatform, GameService.Logout);
    }

    public void OnClickDefaultPlatform()
    {
        if (GameService.IsLinked(CustomSocial.DefaultPlatform))
            return;
        GameService.Link(CustomSocial.DefaultPlatform, (result, _) =>
        {
            if (!result.isSuccess)
                UIPopupShortcut.CreateServerRequestFailed(result, null);
            else if (!isGone)
                signOut.isEnabled = GameService.canLogout;
        });
    }

    static string Text(string id) => id.Length > 0 ? StringTable.Instance.GetItem(id) : "";

    static void ShowPopup(PopupInfo info, Action? ok, Action? cancel) => UIPopupUtil.ShowCommonPopup(
        Text(info.titleId), Text(info.descId), info.type, ok == null ? null : new(ok), cancel == null ? null : new(cancel), Text(info.okId), Text(info.cancelId));

    void ShowVolumes() => (soundValue.text, bgmValue.text) = ($"{soundSlider.value:p0}", $"{bgmSlider.value:p0}");

    IEnumerator BeginToListen()
    {
        yield return WaitFor.FixedStep;
        isInitialized = true;
    }
}
