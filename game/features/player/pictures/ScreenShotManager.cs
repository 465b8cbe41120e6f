namespace Game.Features.Player.Pictures;

/// <summary>Takes pictures of the game, without its screens.</summary>
public sealed class ScreenShotManager : MonoSingleton<ScreenShotManager>
{
    /// <summary>Shares of the picture's width: the mark in the upper right corner, and its distance from the edge.</summary>
    const float MarkWidth = 0.22f, MarkEdge = 0.0234f;

    Texture? scrShotImg;

    /// <summary>The last picture.</summary>
    public Texture? GetShotImg() => scrShotImg;

    public void ResetScreenshot() => scrShotImg = null;

    /// <summary>What the main camera sees goes into a PNG file.</summary>
    public void ShotForSharing(string filePath, Texture? watermark, Action<bool>? done) => StartRoutine(Shoot(filePath, watermark, done));

    IEnumerator Shoot(string filePath, Texture? watermark, Action<bool>? done)
    {
        yield return WaitFor.FrameEnd;
        if (Camera.main is { } camera && !GameLoop.isHeadless)
        {
            scrShotImg = TakeShot(camera, watermark);
            Save(scrShotImg, filePath);
        }
        done?.Invoke(File.Exists(filePath));
    }

    static Texture TakeShot(Camera camera, Texture? watermark) => UIRenderTextureUtil.Capture(camera, Device.screenWidth, Device.screenHeight, target =>
    {
        if (watermark == null)
            return;
        var width = target.width * MarkWidth;
        target.Paint(watermark, target.width * (1 - MarkEdge) - width, target.width * MarkEdge / 2, width, width * watermark.height / watermark.width);
    });

    static void Save(Texture picture, string path)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllBytes(path, picture.EncodePng());
        }
        catch (IOException e)
        {
            Log.Warning($"The picture can't be saved: {e.Message}");
        }
    }
}
