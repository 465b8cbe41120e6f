namespace Game.UI.Widgets.Pictures;

/// <summary>Shows what lies below it out of focus. That takes longer than a frame has, so one keeps the picture and switches this off.</summary>
[Named("blurred")]
public sealed class UIBlurSimple : UITexture
{
    Material? blurMaterial;

    public float BlurSize { get; set => ApplyBlurSize(field = value); } = 3;

    /// <summary>False where nothing can be blurred.</summary>
    public bool MakeMaterial()
    {
        if (blurMaterial == null && !GameLoop.isHeadless && Shader.Find("Custom/SimpleGrabPassBlur") is { } shader)
        {
            (material, mainTexture) = (blurMaterial = new(shader, "behind a popup"), Texture.white);
            ApplyBlurSize(BlurSize);
        }
        return blurMaterial != null;
    }

    void ApplyBlurSize(float size) => blurMaterial?.Set("_Radius", size);
}
