using System.Numerics;

namespace Engine;

/// <summary>Has fewer pixels than the window over which it is stretched: less than half the work for a slow machine.</summary>
sealed class CoarsePicture
{
    /// <summary>Of each side of the window.</summary>
    const float Share = 2 / 3f;

    /// <summary>With fewer rows one sees the pixels, and a small window is drawn quickly anyway.</summary>
    const int LeastRows = 480;

    static readonly Shader stretched = Shader.Find("Engine/Stretched")!;

    readonly ShaderValues values = new();
    RenderTarget? target;

    public RenderTarget Sized(int width, int height)
    {
        var share = Math.Clamp((float)LeastRows / Math.Max(1, height), Share, 1);
        (width, height) = (Math.Max(1, (int)(width * share)), Math.Max(1, (int)(height * share)));
        if (target?.width != width || target.height != height)
        {
            target?.Release();
            values.Set("_MainTex", target = new(width, height));
            values.Set("_Pixel", new Vector4(1f / width, 1f / height, 0, 0));
        }
        return target;
    }

    public void Paint() => ScreenQuad.Draw(stretched, values);
}
