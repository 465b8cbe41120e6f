using System.Numerics;
using Engine;

namespace Desktop;

/// <summary>Shows one template alone: a piece of a screen on an empty screen, anything else before a camera.</summary>
static class TemplateShow
{
    /// <summary>False if there is no such template or it was refused; the log says why.</summary>
    public static bool Open(string path)
    {
        if (AssetLoader.Load<SceneObject>(path) is not { } template)
            return false;

        // Its texts lie in one of them.
        StageTables.Need();

        if (template.GetBelow<Camera>(true) != null || template.GetBelow<UiCamera>(true) != null)
            template.Copy();
        else if (template.GetBelow<LayoutRect>(true) != null)
            OnScreen(template);
        else
            BeforeCamera(template);
        return true;
    }

    static void OnScreen(SceneObject template)
    {
        var screen = new SceneObject("Screen") { layer = template.layer };
        screen.Add<ScreenRoot>();
        new SceneObject("Camera", screen.transform) { layer = template.layer }.Add<UiCamera>();
        var panel = new SceneObject("Panel", screen.transform) { layer = template.layer };
        panel.Add<RenderPanel>().depth = -1;
        var ground = new SceneObject("Ground", panel.transform) { layer = template.layer }.Add<UITexture>();
        ground.mainTexture = Texture.white;
        ground.color = Color.Hex("2C4039");
        ground.width = 4000;
        ground.height = 4000;
        ground.depth = -1000;
        template.Copy(panel.transform);
    }

    static void BeforeCamera(SceneObject template)
    {
        var shown = template.Copy();
        var boxes = shown.AllBelow<Renderer>().Select(r => r.bounds).ToArray();
        var (low, high) = (new Vector3(-5, 0, -5), new Vector3(5, 10, 5));
        if (boxes.Length > 0)
            (low, high) = (boxes.Select(b => b.min).Aggregate(Vector3.Min), boxes.Select(b => b.max).Aggregate(Vector3.Max));

        var camera = new SceneObject("Camera") { tag = "MainCamera" }.Add<Camera>();
        camera.backgroundColor = Color.Hex("1C2B26");
        var middle = (low + high) / 2;
        camera.transform.position = middle + Vector3.Normalize(new(0.5f, 0.35f, -1)) * Math.Max(1, (high - low).Length()) * 1.1f;
        camera.transform.LookAt(middle);
        new SceneObject("Lamp").Add<Light>().transform.angles = new(50, -30, 0);
    }
}
