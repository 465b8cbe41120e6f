namespace Game.Resources.Pictures;

/// <summary>Gives the camera of its node a picture of its own to draw into, so that a widget can show what it sees.</summary>
public sealed class RenderTextureHelper : SceneComponent
{
    Camera? targetCamera;

    [Runtime] public RenderTarget? Texture { get; private set; }

    /// <summary>Another size is another picture.</summary>
    public void Resize(int width, int height)
    {
        if (Texture?.width == width && Texture.height == height)
            return;
        Release();
        (targetCamera ??= sceneObject.Get<Camera>())!.targetTexture = Texture = new(width, height);
    }

    public void Release()
    {
        targetCamera.OrNull()?.targetTexture = null;
        Texture?.Release();
        Texture = null;
    }
}
