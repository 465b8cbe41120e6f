using System.Numerics;

namespace Engine;

public sealed partial class Camera
{
    /// <summary>Draws now, even while disabled.</summary>
    public void Render()
    {
        var graphics = Backend.graphics;
        if (!graphics.isDrawing)
            return;

        var (view, projection) = (this.view, this.projection);
        var list = new DrawList(this, view, projection, cullingMask);
        foreach (var thing in Sight.Now.things.ToArray())
            thing.AddTo(list);

        graphics.SetTarget(targetTexture);
        if (clear != ClearMode.Nothing)
            graphics.Clear(clear == ClearMode.Color ? backgroundColor : null);
        graphics.SetView(view, projection);
        list.Draw();
        graphics.SetTarget(null);
    }

    internal void CopyBehind(Material material) { }
}
