namespace Velmora.SceneManagement;

/// <summary>Finds scenes, backgrounds and camera modes by their names. Letter case counts.</summary>
public sealed class GameSceneTable
{
    public const string XmlFileName = "GameSceneTable";

    static GameSceneTable? _instance;

    readonly Dictionary<string, GameSceneData> sceneTable;
    readonly Dictionary<string, BackgroundData> backgroundTable;
    readonly Dictionary<string, CameraMode> cameraModeTable;

    GameSceneTable(GameSceneContainer container)
    {
        sceneTable = ByName(container.scenes, row => row.name);
        backgroundTable = ByName(container.backgrounds, row => row.name);
        cameraModeTable = ByName(container.cameraModes, row => row.name);
    }

    public static GameSceneTable Instance => Load();

    public IReadOnlyCollection<GameSceneData> scenes => sceneTable.Values;

    public IReadOnlyCollection<BackgroundData> backgrounds => backgroundTable.Values;

    /// <summary>Read once. Without its table the game can't go anywhere, so a fault reaches the caller, and the next call tries again.</summary>
    public static GameSceneTable Load() => _instance ??= new(XmlContainer<GameSceneContainer>.Load(XmlFileName));

    /// <summary>Reads the file again at the next use.</summary>
    public static void Release() => _instance = null;

    public bool IsExistScene(string? sceneName) => GetScene(sceneName) != null;

    public GameSceneData? GetScene(string? sceneName) => sceneTable.GetValueOrDefault(sceneName ?? "");

    public BackgroundData? GetBackground(string? name) => backgroundTable.GetValueOrDefault(name ?? "");

    public CameraMode? GetCameraMode(string? name) => cameraModeTable.GetValueOrDefault(name ?? "");

    /// <summary>Of two rows with one name the first counts.</summary>
    static Dictionary<string, T> ByName<T>(List<T> rows, Func<T, string> nameOf)
    {
        var table = new Dictionary<string, T>();
        foreach (var row in rows)
        {
            if (!table.TryAdd(nameOf(row), row))
                Log.Error($"{XmlFileName}: '{nameOf(row)}' stands there twice");
        }
        return table;
    }
}
