namespace Engine;

/// <summary>Named effects of a picture.</summary>
public enum UIShaderEffectType { None, Grayscale, Overlay, Screen, Additive }

/// <summary>Shows one of the small pictures that the content builder packs into atlases. Names are unique in all of them.</summary>
[Named("sprite", styled = true)]
public class UISprite : PictureWidget
{
    /// <summary>Null: whichever atlas has the name.</summary>
    public Atlas? atlas { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>An unknown name draws nothing.</summary>
    [Chief] public string spriteName { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public AtlasEntry? entry => throw new NotImplementedException();
    public UIShaderEffectType shaderEffect { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
}
