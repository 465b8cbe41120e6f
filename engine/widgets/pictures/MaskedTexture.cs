using System.Numerics;

namespace Engine;

/// <summary>A texture that is seen only where another one is solid.</summary>
[Named("masked")]
public class MaskedTexture : UITexture
{
    Material? _masking;
    Texture? _mask;

    /// <summary>Stretched over the widget; only its alpha counts.</summary>
    public Texture? mask
    {
        get => _mask;
        set => Change(ref _mask, value);
    }

    [Runtime]
    public override Material? material
    {
        get => base.material ?? (_mask == null ? null : _masking ??= Shader.Find("Unlit/Masked Colored") is { } shader ? new(shader, "mask") : null);
        set => base.material = value;
    }

    protected override void OnFill(List<Vector3> vertices, List<Vector2> texture, List<Color> colors)
    {
        base.OnFill(vertices, texture, colors);
        if (material is not { } masking)
            return;
        masking.Set("_Mask", _mask);
        masking.Set("_MaskRect", uvRect);
    }
}
