namespace Velmora.SceneManagement;

/// <summary>
/// A scene: what runs, what is seen and heard in it, and how one gets in and out. Several scenes may share a mode, a background
/// or a panel.
/// </summary>
public sealed class GameSceneData
{
    [Column("Name")] public string name = "";

    /// <summary>Name of the <see cref="GameType"/> that runs in it.</summary>
    [Column("GameMode")] public string gameMode = "";

    /// <summary>The scene behind it, which the mode may replace; none or "0" keeps the last one.</summary>
    [Column("BackgroundName")] public string backgroundName = "";

    /// <summary>Music; without one that of the background.</summary>
    [Column("BGM")] public string bgm = "";

    /// <summary>Always that of the background.</summary>
    [Column("AmbienceSound")] public string ambienceSound = "";

    /// <summary>The full-screen view; none keeps the last one.</summary>
    [Column("PanelName")] public string panelName = "";

    [Column("TitleStringId")] public string titleStringId = "";

    /// <summary>Which buttons the top menu shows.</summary>
    [Column("MenuStyle")] public string menuStyle = "";

    /// <summary>Whoever goes on from here can come back.</summary>
    [Column("CanBack")] public bool canBack;

    /// <summary>Open popups wait for the player's return.</summary>
    [Column("CanBackupPopup")] public bool canBackupPopup;

    /// <summary>Whoever comes here can't go back.</summary>
    [Column("ResetBackup")] public bool resetBackup;

    [Column("Toast")] public bool showToast;

    [Column("Notification")] public bool showNotification;

    /// <summary>Fades also when the background stays.</summary>
    [Column("UseFade")] public bool useFade;


    /// <summary>Name of a <see cref="Velmora.SceneManagement.CameraMode"/>, or none.</summary>
    [Column("CameraMode")] public string cameraMode = "";

    public void Set(GameSceneData copy)
    {
        name = copy.name;
        gameMode = copy.gameMode;
        backgroundName = copy.backgroundName;
        bgm = copy.bgm;
        ambienceSound = copy.ambienceSound;
        panelName = copy.panelName;
        titleStringId = copy.titleStringId;
        menuStyle = copy.menuStyle;
        cameraMode = copy.cameraMode;
        canBack = copy.canBack;
        canBackupPopup = copy.canBackupPopup;
        resetBackup = copy.resetBackup;
        useFade = copy.useFade;
        (showToast, showNotification) = (copy.showToast, copy.showNotification);
    }
}
