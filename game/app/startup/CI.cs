namespace Game.App.Startup;

/// <summary>
/// The first scene: sets the program up, and makes sure that the game's files can be read before the title comes. What it shows
/// are panels of its own, since no popup works yet.
/// </summary>
public sealed class CI : SceneComponent
{
    /// <summary>The title.</summary>
    public string sceneName = "";

    public SceneObject? permissionDeniedPopupKR, permissionPopupKR, permissionPopup, obbErrorPopup;

    /// <summary>On a phone it decides which permission the files need.</summary>
    int sdkVersion;

    protected override void Started() => StartLoading();

    // The buttons of the panels.

    public void OnClickPermissionPopupKRAgree() => RequestPermission(ShowPermissionPopupKR);

    public void OnClickNext() => RequestPermission(ShowPermissionPopup);

    public void OnPermissionDeniedPopupKRExit() => GameLoop.Quit();

    /// <summary>A phone would open its store here; on a computer whoever installed the game does it again.</summary>
    public void OnObbErrorOk() => GameLoop.Quit();

    void StartLoading()
    {
        Guard(InitSettings);
        Guard(() => _ = InviteLinkTool.Instance);
        Guard(StartLog);
        Guard(() => _ = ScreenTouchEffectManager.instance);
        CheckResource();
    }

    /// <summary>Where the player has to be asked first, his steps wait until he was: he takes each of them once.</summary>
    static void StartLog()
    {
        if (AdConsentManager.CanRequestAds)
            LogManager.instance.Init();
    }

    void InitSettings()
    {
        Clock.targetFrameRate = 30;
        Device.sleepTimeout = -1;
        sdkVersion = QuorinsNative.Android.sdkVersion;
        Configuration.SetLanguage(QuorinsLocale.userLanguage);
        ContainerLoader.ReadEarly();
        NetworkSettings.Instance.Set(QuorinsNative.GetCountryCode());
        MemoryManager.Init();
        Options.Apply();

        CrashReporter.SetCustomKey("scene", "ci");
        Scenes.onLoaded += (scene, _) => CrashReporter.SetCustomKey("scene", scene.name);
    }

    /// <summary>Also after each permission that was given.</summary>
    void CheckResource()
    {
        if (QuorinsNative.IsDomestic() && !CheckPermissions())
            ShowPermissionPopupKR(true);
        else if (QuorinsNative.Android.CanReadObb(primaryOnly: true))
            LoadGameScene();
        else if (CheckPermissions())
        {
            CrashReporter.Report("OBB Read Error - Unknown");
            ShowObbErrorPopup(true);
        }
        else
        {
            CrashReporter.Report("OBB Read Error - Permission Required");
            LogManager.UserAction(LogBase.ActionName.OBB_ERROR);
            ShowPermissionPopup(true);
        }
    }

    bool CheckPermissions() => AndroidPermissionsManager.IsPermissionGranted(sdkVersion);

    /// <param name="show">Shows or hides the panel that asked.</param>
    void RequestPermission(Action<bool> show) => AndroidPermissionsManager.RequestPermission(
        sdkVersion,
        granted: () =>
        {
            LogManager.UserAction(LogBase.ActionName.PERMISSION_GRANTED);
            show(false);
            CheckResource();
        },
        denied: () =>
        {
            LogManager.UserAction(LogBase.ActionName.PERMISSION_DENIED);
            show(true);
        },
        deniedAndDontAskAgain: OnPermissionDeniedAndDontAskAgainKR);

    void OnPermissionDeniedAndDontAskAgainKR()
    {
        LogManager.UserAction(LogBase.ActionName.PERMISSION_DENIED);
        ShowPermissionPopupKR(false);
        StartRoutine(DelayCall(() => permissionDeniedPopupKR?.active = true));
    }

    static IEnumerator DelayCall(Action call)
    {
        yield return null;
        call();
    }

    void ShowPermissionPopupKR(bool show) => permissionPopupKR?.active = show;

    void ShowPermissionPopup(bool show) => permissionPopup?.active = show;

    void ShowObbErrorPopup(bool show) => obbErrorPopup?.active = show;

    void LoadGameScene() => Scenes.Load(sceneName);

    /// <summary>The game starts without what fails here.</summary>
    static void Guard(Action step)
    {
        try
        {
            step();
        }
        catch (Exception e)
        {
            Log.Error("A step of the start failed", e);
        }
    }
}
