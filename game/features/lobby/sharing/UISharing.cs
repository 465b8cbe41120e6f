namespace Velmora.UI;

/// <summary>Everything but the boxer leaves the screen, so that the player can look at him, and take a picture to show around.</summary>
public sealed class UISharing : SceneComponent, IBackable
{
    const string TemplatePath = "prefabs/ui/common/sharing";

    static UISharing? instance;

    bool _isShared;

    public PushButton[] buttons = [];

    /// <summary>The flash; it tells when it is over.</summary>
    public SceneObject blinkEffect = null!;
    public UITexture? watermark;

    public static string GetScreenShotFilePath() => Path.Combine(Device.userFolder, "pictures", "temp.png");

    public static void Show()
    {
        instance = instance.OrNull() ?? UIManager.instance.Root.AttatchObject<UISharing>(TemplatePath);
        if (instance == null)
            return;
        instance.sceneObject.active = true;
        UIManager.instance.Hide();
    }

    public void OnClickExit()
    {
        if (!_isShared)
            LogManager.UserAction(LogBase.ActionName.SHARE_SKIP, GameManager.curSceneName);
        sceneObject.active = false;
    }

    public bool Back()
    {
        OnClickExit();
        return true;
    }

    /// <summary>Whoever refused pictures before is told why they are needed, or where to allow them.</summary>
    public void OnClickShare()
    {
        if (Device.Permission("pictures"))
        {
            Share();
            return;
        }
        UIPopupManager.instance.Root?.sceneObject.active = true;
        if (LocalStore.Has(PermissionExplainPopup.DontAskAgainCheck))
            UIPopupUtil.ShowAccessToLobbyPopup();
        else
            UIPopupUtil.ShowPermissionExplainPopup(Share, "Popup_Access_Data_Request5", "Popup_Access_Data_Request1", "Popup_Access_Data_Request7");
    }

    public void Share()
    {
        SetButtonEnable(false);
        ScreenShotManager.instance.ShotForSharing(GetScreenShotFilePath(), watermark.OrNull()?.mainTexture, _ =>
        {
            if (isGone)
                return;
            blinkEffect.active = false;
            blinkEffect.active = true;
            SetButtonEnable(true);
        });
    }

    /// <summary>The flash is over: the picture goes to whoever shares it.</summary>
    public void OnBlinkFinished()
    {
        blinkEffect.active = false;
        if (GameCustomTable.Instance.GetStringValue("SHARE_URL_INVITE") is { Length: > 0 } link)
            Services.sharing.Text(TextOf("SHARE_TITLE_ID"), $"{TextOf("SHARE_MESSAGE_ID")} {link}");
        if (!File.Exists(GetScreenShotFilePath()))
            return;

        Services.sharing.File(GetScreenShotFilePath());
        _isShared = true;
        LogManager.UserAction(LogBase.ActionName.SHARE_DONE, GameManager.curSceneName);
    }

    protected override void Created() => blinkEffect.active = false;

    protected override void Enabled() => UIManager.instance.AddHead(this);

    protected override void Disabled()
    {
        if (!UIManager.available)
            return;
        UIManager.instance.Remove(this);
        UIManager.instance.Show();
        if (instance == this)
            instance = null;
        CallLater(nameof(Leave), 0);
    }

    static string TextOf(string key) => GameCustomTable.Instance.GetStringValue(key) is { } id && StringTable.Instance.IsExist(id) ? StringTable.Instance.GetItem(id) : "";

    void Leave() => sceneObject.Destroy();

    void SetButtonEnable(bool enable)
    {
        foreach (var button in buttons)
            button.isEnabled = enable;
    }
}
