using System.Numerics;

namespace Engine;

/// <summary>Shows a whole texture, or a part of one.</summary>
[Named("texture")]
public class UITexture : PictureWidget
{
    /// <summary>A missing one draws nothing.</summary>
    [Chief] public override Texture? mainTexture { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>The part that is shown: left, bottom, width and height from 0 to 1.</summary>
    public Vector4 uvRect { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Keeps the picture's shape and leaves the rest of the rectangle free.</summary>
    public bool fixedAspect { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
}

/// <summary>A texture that is seen only where another one is solid.</summary>
public class MaskedTexture : UITexture
{
    public Texture? mask { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
}
