using System.Numerics;
using Engine;

namespace Drive;

/// <summary>What a player could not read.</summary>
static class TextFaults
{
    /// <summary>Texts that leave the window, those that lie on another one, and those that no table has. A screen without any text is a fault, too.</summary>
    /// <param name="below">Null: on the whole screen.</param>
    public static List<string> Of(Driver driver, SceneObject? below = null)
    {
        // Only what somebody looks at has letters.
        driver.Look();
        return [.. Of(Backend.graphics.width, Backend.graphics.height, below)];
    }

    static IEnumerable<string> Of(int width, int height, SceneObject? below)
    {
        var texts = (below?.AllBelow<TextWidget>() ?? SceneObject.FindAll<TextWidget>()).Where(t => t.vertices.Count > 0 && t.panel is { clipping: ClipMode.None } panel && panel.IsVisible(t))
            .Select(t => (name: $"{t.sceneObject.path} \"{t.text}\"", box: PixelsOf(t), isMissing: t.text!.Contains("ERROR", StringComparison.Ordinal))).ToArray();
        if (texts.Length == 0)
            yield return "There is no text to be seen";
        for (var i = 0; i < texts.Length; i++)
        {
            var (name, box, isMissing) = texts[i];
            if (isMissing)
                yield return $"{name} has no text";
            if (box.X < 0 || box.Y < 0 || box.Z > width || box.W > height)
                yield return $"{name} leaves the window";
            foreach (var (other, second, _) in texts.Skip(i + 1))
                if (Math.Min(box.Z, second.Z) - Math.Max(box.X, second.X) > 1 && Math.Min(box.W, second.W) - Math.Max(box.Y, second.Y) > 1)
                    yield return $"{name} and {other} lie on each other";
        }
    }

    static Vector4 PixelsOf(TextWidget text)
    {
        var camera = UiCamera.ForLayer(text.panel!.layer)!.camera;
        var points = text.vertices.Select(v => camera.WorldToScreen(text.transform.ToWorld(v))).ToArray();
        return new(points.Min(p => p.X), points.Min(p => p.Y), points.Max(p => p.X), points.Max(p => p.Y));
    }
}
