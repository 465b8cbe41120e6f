namespace Game.App;

/// <summary>The ways between scenes, forward and back.</summary>
public partial class GameManager : IBackable
{
    static string _curSceneName = "";

    /// <summary>How scenes are that a season changed: their music and their places.</summary>
    static readonly Dictionary<GameSceneData, (string bgm, string background)> _plainScenes = [];

    public static event SceneChangeEvent? onSceneChangeBegin
    {
        add => sceneManager?.onChangeBegin += value;
        remove => sceneManager?.onChangeBegin -= value;
    }

    public static event SceneChangeEvent? onSceneChanged
    {
        add => sceneManager?.onChanged += value;
        remove => sceneManager?.onChanged -= value;
    }

    public static event SceneChangeEvent? onSceneChangeEnd
    {
        add => sceneManager?.onChangeEnd += value;
        remove => sceneManager?.onChangeEnd -= value;
    }

    /// <summary>None without a main scene.</summary>
    public static GameSceneManager? sceneManager => available ? instance._sceneManager : null;

    /// <summary>The scene that the screens show.</summary>
    public static string curSceneName
    {
        get => _curSceneName;
        set => (lastSceneName, _curSceneName) = (_curSceneName, value);
    }

    public static string lastSceneName { get; private set; } = "";

    /// <summary>The title is none of them: what belongs to the lobby must not stand on it.</summary>
    static void ForgetScenes() => (lastSceneName, _curSceneName) = ("", "");

    /// <summary>The lobby is there, not only on its way.</summary>
    public static bool isInLobby => curSceneName == SceneProcessManager.STRING_MENU_NAME && sceneManager is { isDone: true };

    public static void Goto(string sceneName, Intent? it = null) => sceneManager?.Goto(sceneName, it);

    public static void Goto(GameSceneType type, Intent? it = null) => Goto($"{type}", it);

    /// <summary>Goes where a mode runs: to the scene of its name, else to the first that names it.</summary>
    public static void ChangeGameMode(GameType type, Intent? context = null)
    {
        var name = $"{type}";
        var table = GameSceneTable.Instance;
        Goto(table.IsExistScene(name) ? name : table.scenes.FirstOrDefault(scene => scene.gameMode == name)?.name ?? name, context);
    }

    /// <summary>What the change of scene under way brings along.</summary>
    public static Intent? GetContext() => sceneManager?.GetContext();

    /// <summary>One step back, but not out of a match that has not begun.</summary>
    public static bool Back(Intent context) =>
        !(curGameMode is FightMode && roundSystem is null or { roundState: RoundState.Invalid }) && ForceBack(context);

    public static bool ForceBack(Intent? context) => sceneManager?.Back(context) ?? false;

    public static bool Back(string sceneName, Intent? context = null) => sceneManager?.Back(sceneName, context) ?? false;

    public static bool Back(GameSceneType type, Intent? context = null) => Back($"{type}", context);

    /// <summary>Back to a scene, or straight to it when the player never was there; then the history ends with the anchor.</summary>
    public static bool ForceBack(GameSceneType targetSceneType, GameSceneType? anchorSceneType = null, Intent? context = null)
    {
        if (sceneManager is not { } scenes || scenes.Back($"{targetSceneType}", context))
            return true;

        (paused, playing) = (false, false);
        scenes.RemoveLastSceneHistory(anchorSceneType is { } anchor ? scenes.FindSceneIndexSceneHistory($"{anchor}") : 1);
        scenes.Penetration(targetSceneType, context);
        return true;
    }

    /// <summary>The back key: open windows take it first, then the mode, then the history of scenes.</summary>
    public static void OnBackButton()
    {
        if (sceneManager is { isDone: true })
            _ = UIManager.available && UIManager.instance.Back() || GameModeManager.instance.Back() || instance.Back();
    }

    public static bool CheckSceneName(string sceneName) =>
        sceneManager is { SceneName.Length: > 0 } scenes && scenes.SceneName.Equals(sceneName, StringComparison.OrdinalIgnoreCase);

    /// <summary>A season brings its own music and places. They go with it, also while the program runs.</summary>
    public static void ApplySeasonEvent(int id)
    {
        foreach (var (scene, (bgm, background)) in _plainScenes)
            (scene.bgm, scene.backgroundName) = (bgm, background);
        _plainScenes.Clear();
        foreach (var row in SeasonEventTable.Instance[id] ?? [])
        {
            if (GameSceneTable.Instance.GetScene(row.Name) is not { } scene)
                continue;
            _plainScenes.TryAdd(scene, (scene.bgm, scene.backgroundName));
            if (row.dataType == SeasonEventData.DataType.GameSceneBgm)
                scene.bgm = row.Param;
            else if (row.dataType == SeasonEventData.DataType.GameSceneBackgroundName)
                scene.backgroundName = row.Param;
        }
    }

    public bool Back() => Back(new Intent { { UIPanelActivity.INTENT_IS_BACK, true } });
}
