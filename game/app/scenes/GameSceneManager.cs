namespace Velmora.SceneManagement;

public delegate void SceneChangeEvent(GameSceneData scene);

/// <summary>
/// Moves the player from scene to scene, one change at a time, and remembers the way back.
/// </summary>
/// <remarks>
/// GameSceneManager.Change.cs   what happens on the way from one scene to the next
/// GameSceneManager.History.cs  the way back
/// GameSceneManager.Camera.cs   how the new scene is looked at
/// </remarks>
public sealed partial class GameSceneManager : SceneComponent
{
    /// <summary>Begin a way of their own, at whose end lies the lobby.</summary>
    static readonly string[] TOP_MENU_NAMES =
    [
        "CharacterMode", "GearEnterMode", "SkillEnterMode", "SocialMode", "InAppMode", "AchievementsMode", "ClanHub", "ClanCreateMode", "PreMenu",
    ];

    readonly GameSceneData _SceneData = new();

    /// <summary>The change under way leads to where the player is.</summary>
    bool _entersAnew;

    /// <summary>The old scene can't be seen any more.</summary>
    public event SceneChangeEvent? onChangeBegin;

    /// <summary>The new scene stands.</summary>
    public event SceneChangeEvent? onChanged;

    /// <summary>The next change may begin.</summary>
    public event SceneChangeEvent? onChangeEnd;

    /// <summary>The row of the current scene, with the background and the music that were chosen for it. Without a name before the first.</summary>
    public GameSceneData sceneData => _SceneData;

    public string SceneName => _SceneData.name;

    public CameraMode? cameraMode { get; private set; }

    /// <summary>What the change under way brings along.</summary>
    public Intent? SceneChangeContext { get; private set; }

    /// <summary>No change runs.</summary>
    public bool isDone { get; private set; } = true;

    /// <summary>The change under way leads back.</summary>
    public bool isBack { get; private set; }

    static GameSceneTable sceneTable => GameSceneTable.Instance;

    public Intent? GetContext() => SceneChangeContext;

    /// <summary>Whether the way there leads anywhere yet.</summary>
    public static bool IsOpen(string sceneName) => sceneTable.GetScene(sceneName) is { } row && IsOpen(row);

    /// <summary>A step forward. Ignored while a change runs.</summary>
    public void Goto(string sceneName, Intent? it = null)
    {
        if (!isDone || sceneTable.GetScene(sceneName) is not { } row)
            return;

        if (SceneName == sceneName)
        {
            // From one player's profile to another's, or from all gear to one piece of it.
            if (row.canBack && it?.Any() == true)
            {
                UIPopupManager.instance.CloseAllPopup();
                _entersAnew = true;
                Enter(row, it);
            }
            return;
        }

        if (!CheckOpen(row) || GameModeManager.instance.Get(row.gameMode) is { } mode && !mode.MayOpen())
            return;

        KeepOrClosePopups();
        // The scene before the lobby only shows messages, and nobody returns to it.
        if (_SceneData.canBack && SceneName != "PreMenu")
            Remember(SceneName);
        Enter(row, it);
    }

    /// <summary>A jump, after which the scene that was left can't be returned to. On the spot it only refreshes the panel.</summary>
    public void Penetration(string sceneName, Intent? it = null)
    {
        if (!isDone || sceneTable.GetScene(sceneName) is not { } row)
            return;

        if (SceneName != sceneName)
        {
            if (CheckOpen(row))
                Enter(row, it);
        }
        else if (UIPanelManager.available)
            UIPanelManager.instance.RefreshCurPanel();
    }

    public void Penetration(GameSceneType targetScene, Intent? it = null) => Penetration($"{targetScene}", it);

    /// <summary>The scene begins once more, as if the player had gone on and come back: what it shows holds no longer.</summary>
    public void EnterAnew()
    {
        if (!isDone || sceneTable.GetScene(SceneName) is not { } row)
            return;

        (restoreScene, isBack, _entersAnew) = (new(SceneName, UIManager.instance?.Backup(), GameModeManager.instance.Backup()), true, true);
        BeginChange(row, new() { { UIPanelActivity.INTENT_IS_BACK, true } });
    }

    /// <summary>Loads the panel of a scene, so that it opens at once later.</summary>
    public void Preload(string sceneName)
    {
        if (sceneTable.GetScene(sceneName) is { panelName.Length: > 0 } row)
            UIPanelManager.instance.Preload(row.panelName);
    }

    public BackgroundData? GetBackgroundData() => sceneTable.GetBackground(_SceneData.backgroundName);

    /// <summary>The music that belongs here, for whoever begins it again.</summary>
    public string GetBackgroundBGM()
    {
        _SceneData.backgroundName = GameModeManager.instance.GetBackgroundName(_SceneData);
        return GetBackgroundData()?.bgm ?? "";
    }

    /// <summary>Whether something runs there, and a screen shows it; matches need none.</summary>
    static bool IsOpen(GameSceneData row)
    {
        if (!DisableObjectManager.instance.IsSceneActive(row.name))
            return false;
        var mode = GameModeManager.instance.Get(row.gameMode);
        return mode is FightMode || (mode != null || row.gameMode.Length == 0) && HasPanel(row.panelName);
    }

    static bool HasPanel(string name) =>
        name.Length == 0 || UIPanelManager.instance.Exist(name) || AssetLoader.Has<SceneObject>($"prefabs/ui/panel/{name}");

    static bool CheckOpen(GameSceneData row)
    {
        var open = IsOpen(row);
        if (!open && UIManager.available)
            "FeedbackToast_ClosedContent".ShowToast();
        return open;
    }

    void Enter(GameSceneData row, Intent? it)
    {
        if (row.resetBackup)
        {
            ForgetHistory();
            if (TOP_MENU_NAMES.Contains(row.name, StringComparer.OrdinalIgnoreCase))
                Remember("Menu");
        }
        else
            UIPopupManager.instance.ForgetBackups(row.name);
        BeginChange(row, it);
    }
}
