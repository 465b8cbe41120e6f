using System.Numerics;

namespace Engine;

/// <summary>A small picture that is blurred and stretched over the whole target.</summary>
sealed class SoftPicture
{
    /// <summary>Its size as a share of the target's.</summary>
    const float Share = 0.25f;

    static readonly Shader blur = Shader.Find("Engine/Soft")!, picture = Shader.Find("Engine/Picture")!;

    readonly ShaderValues sharp = new(), soft = new();
    RenderTarget? first, second;

    /// <param name="draw">Is told how many rows of pixels it has.</param>
    public void Draw(int width, int height, Color ground, Action<int> draw)
    {
        (width, height) = (Math.Max(1, (int)(width * Share)), Math.Max(1, (int)(height * Share)));
        if (first?.width != width || first.height != height)
        {
            first?.Release();
            second?.Release();
            (first, second) = (new(width, height), new(width, height, 0));
            sharp.Set("_MainTex", first);
            sharp.Set("_Pixel", new Vector4(1f / width, 1f / height, 0, 0));
            soft.Set("_MainTex", second);
        }

        Backend.graphics.SetTarget(first);
        Backend.graphics.Clear(ground);
        draw(height);
        Backend.graphics.SetTarget(second);
        ScreenQuad.Draw(blur, sharp);
    }

    public void Paint() => ScreenQuad.Draw(picture, soft);
}
