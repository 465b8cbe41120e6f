namespace Engine;

/// <summary>
/// Shows the device's own windows over everything of the game. Their templates are in the folder "device". They stay when scenes go, so no
/// scene may take their screen for its own.
/// </summary>
public static class DeviceScreen
{
    /// <summary>The last one, which no screen of the game uses. The templates name it too.</summary>
    public const int Layer = 31;

    /// <summary>Null without content: whoever asked goes on without a window.</summary>
    public static T? Open<T>(string template) where T : SceneComponent =>
        AssetLoader.Load<SceneObject>($"device/{template}")?.Copy(Root()).Get<T>();

    static Transform Root()
    {
        if (SceneObject.Find("/Device") is { } known)
            return known.transform;

        var root = new SceneObject("Device") { layer = Layer };
        root.Add<ScreenRoot>();
        root.KeepThroughLoads();
        new SceneObject("Camera", root.transform) { layer = Layer }.Add<UiCamera>().camera.depth = 1000;
        return root.transform;
    }
}
