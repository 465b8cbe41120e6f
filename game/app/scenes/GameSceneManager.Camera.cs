namespace Velmora.SceneManagement;

/// <summary>How the new scene is looked at: through which camera, who is in the picture, and where the boxers stand.</summary>
public partial class GameSceneManager
{
    readonly TargetObjectContainer targetObjects = new();

    BackgroundManager backgroundManager = null!;

    public List<SceneObject> GetTargetObjects(TargetTag tag) => targetObjects.FindTargets(tag);

    protected override void Created()
    {
        GameSceneTable.Load();
        backgroundManager = sceneObject.GetOrAddComponent<BackgroundManager>();
        backgroundManager.onLoaded += targetObjects.OnSceneLoaded;
        backgroundManager.onUnloaded += targetObjects.OnSceneUnloaded;
    }

    protected override void Started() => targetObjects.Init();

    void ApplyCameraMode()
    {
        if (cameraMode is not { } mode)
            return;

        ChangeCamera(mode);
        Show(mode.showTags, true);
        Show(mode.hideTags, false);
        targetObjects.ChangeParent(TargetTag.Player, mode.parentPlayer);
        targetObjects.ChangeParent(TargetTag.Enemy, mode.parentEnemy);
        targetObjects.ChangeParent(TargetTag.NPC, mode.parentNpc);
        if (mode.type == CameraSelectType.InGame)
            GameManager.ResetPosition();
    }

    static Camera? inGameCamera => GameCamera.available ? GameCamera.instance.targetCamera : null;

    void ChangeCamera(CameraMode mode)
    {
        var camera = mode.type switch
        {
            CameraSelectType.InGame => inGameCamera,
            CameraSelectType.Manual => targetObjects.FindTarget(TargetTag.MainCamera, mode.cameraName)?.Get<Camera>(),
            _ => FindMainCameraFromActiveScene(),
        };
        if (camera == null && CameraUtil.GetMainCameraCount() == 0)
            camera = inGameCamera;

        CameraUtil.DeactiveMainCameras(camera);
        camera.OrNull()?.sceneObject.active = true;
    }

    /// <summary>Also one that sleeps.</summary>
    static Camera? FindMainCameraFromActiveScene() =>
        Scenes.active.roots.SelectMany(root => root.AllBelow<Camera>(hiddenToo: true)).FirstOrDefault(camera => camera.sceneObject.tag == CameraUtil.TAG_MAINCAMERA);

    void Show(List<string> tags, bool show)
    {
        foreach (var name in tags)
        {
            if (!Enum.TryParse(name, out TargetTag tag))
                continue;
            targetObjects.FindTargets(tag).SafeSetActives(show);
        }
    }
}
