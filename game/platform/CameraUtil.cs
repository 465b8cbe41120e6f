namespace Game.Platform;

/// <summary>The camera that shows the scene: the one on the object tagged "MainCamera".</summary>
public static class CameraUtil
{
    public const string TAG_MAINCAMERA = "MainCamera";

    /// <summary>None while no scene has one.</summary>
    public static Camera? MainCamera => Camera.main;

    public static int GetMainCameraCount() => All().Count();

    /// <summary>A background brings its own camera; only one may be left.</summary>
    public static void DeactiveMainCameras(Camera? keep)
    {
        if (keep == null)
            return;

        All().Where(camera => camera != keep).ToList().SafeSetActives(false);
    }

    static IEnumerable<Camera> All() => Camera.all.Where(camera => camera.sceneObject.tag == TAG_MAINCAMERA);
}
