namespace Game.Features.Player.Pictures;

/// <summary>What the lens is for.</summary>
public enum ScrennShotEventType
{
    /// <summary>The moment in which an opponent goes down.</summary>
    InGame = 0,

    /// <summary>The boxer at home, before something that he has just bought.</summary>
    SuperRich = 1,
}

/// <summary>Takes pictures of the game, without its screens.</summary>
public sealed class ScreenShotManager : MonoSingleton<ScreenShotManager>
{
    const string _ingameCamereName = "IngameScreenShotCamera", _superrichCamereName = "SuperrichScreenShotCamera";

    /// <summary>Pixels of a picture that nobody has asked for yet.</summary>
    const int resWidth = 1280, resHeight = 768;

    /// <summary>Shares of the picture's width: the mark in the upper right corner, and its distance from the edge.</summary>
    const float MarkWidth = 0.22f, MarkEdge = 0.0234f;

    /// <summary>At home the lens stands a little lower than the eye: house, car and servant are all in the picture.</summary>
    static readonly Vector3 _atHome = new(6, 10, -46), _looksAt = new(5, 9.5f, 0);

    Texture? scrShotImg;
    Camera? cameraCapture;

    /// <summary>Outlives the ring, for those who show the picture after a match.</summary>
    public override bool destroyOnLoad => false;

    /// <summary>Where players look for pictures, each with the time in its name.</summary>
    public static string GetScreenShotFilePath() => Path.Combine(
        Device.picturesFolder, $"{CommonUtil.UTCNow.ToLocalTime().ToString("yyyy-MM-dd HH.mm.ss", CultureInfo.InvariantCulture)}.png");

    /// <summary>The last picture.</summary>
    public Texture? GetShotImg() => scrShotImg;

    public void ResetScreenshot() => scrShotImg = null;

    /// <summary>Whoever has beaten an opponent of the arcade as well as one can needs no further picture of it.</summary>
    /// <param name="done">The picture is there.</param>
    public void Shot(ScrennShotEventType type, Action? done = null)
    {
        if (type == ScrennShotEventType.SuperRich)
            StartRoutine(Shot(GetCameraAtHome, done));
        else if (GameManager.isPhotoMatch || GameManager.matchType != MatchType.ARCADE || ArcadeRewardData.GetMatchResultGrade(Npc.selectArcadeNpcID) < MatchResultGrade.S)
            StartRoutine(Shot(GetCameraAtRing, done));
    }

    /// <summary>What the main camera sees goes into a PNG file.</summary>
    public void ShotForSharing(string filePath, Texture? watermark, Action<bool>? done) => StartRoutine(Shoot(filePath, watermark, done));

    /// <summary>Keeps the last picture as a file.</summary>
    public bool SaveToFile(string path) => scrShotImg != null && Save(scrShotImg, path);

    public override void OnReset() => ResetScreenshot();

    IEnumerator Shot(Func<Camera?> lens, Action? done)
    {
        ResetScreenshot();
        yield return WaitFor.FrameEnd;
        if (GameLoop.isHeadless || lens() is not { } camera)
            yield break;

        scrShotImg = TakeShot(camera, resWidth, resHeight, AssetLoader.Load<Texture>("textures/title/Sign"));
        done?.Invoke();
    }

    /// <summary>It sees both boxers from the side on which the player looks at them.</summary>
    Camera? GetCameraAtRing()
    {
        if (Camera.main is not { } eye || GameManager.player.OrNull() is not { } player || GameManager.enemy.OrNull() is not { } enemy)
            return null;

        var camera = GetCameraForScreenShot(_ingameCamereName);
        var (middle, between) = ((player.transform.position + enemy.transform.position) / 2, enemy.transform.position - player.transform.position);
        var side = Vector3.Normalize(Vector3.Cross(between, Vector3.UnitY));
        if (Vector3.Dot(side, eye.transform.position - middle) < 0)
            side = -side;
        camera.transform.position = middle + 44 * side + new Vector3(0, 13, 0);
        camera.transform.LookAt(middle + new Vector3(0, 8, 0));
        return camera;
    }

    Camera GetCameraAtHome()
    {
        var camera = GetCameraForScreenShot(_superrichCamereName);
        camera.transform.position = _atHome;
        camera.transform.LookAt(_looksAt);
        return camera;
    }

    /// <summary>Each kind of picture has a lens of its own, which sees nothing in between.</summary>
    Camera GetCameraForScreenShot(string name)
    {
        if (cameraCapture.OrNull()?.sceneObject.name == name)
            return cameraCapture!;

        cameraCapture.OrNull()?.sceneObject.Destroy();
        cameraCapture = new SceneObject(name).Add<Camera>();
        (cameraCapture.enabled, cameraCapture.fieldOfView) = (false, 30);
        return cameraCapture;
    }

    IEnumerator Shoot(string filePath, Texture? watermark, Action<bool>? done)
    {
        yield return WaitFor.FrameEnd;
        var isSaved = false;
        if (Camera.main is { } camera && !GameLoop.isHeadless)
        {
            scrShotImg = TakeShot(camera, Device.screenWidth, Device.screenHeight, watermark);
            isSaved = Save(scrShotImg, filePath);
        }
        done?.Invoke(isSaved);
    }

    static Texture TakeShot(Camera camera, int width, int height, Texture? watermark) => UIRenderTextureUtil.Capture(camera, width, height, target =>
    {
        if (watermark == null)
            return;
        var width = target.width * MarkWidth;
        target.Paint(watermark, target.width * (1 - MarkEdge) - width, target.width * MarkEdge / 2, width, width * watermark.height / watermark.width);
    });

    static bool Save(Texture picture, string path)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllBytes(path, picture.EncodePng());
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The picture can't be saved: {e.Message}");
            return false;
        }
    }
}

/// <summary>Stands at the ring, and waits for the player's opponent to go down.</summary>
public sealed class RingPhotographer : SceneComponent
{
    readonly InGameEars _ears = new();

    protected override void Enabled()
    {
        ScreenShotManager.instance.ResetScreenshot();
        _ears.On<eInGameEvent.OnDown>(fall =>
        {
            if (fall.Boxer == GameManager.enemy && !GameManager.CheckGameMode(GameType.ReplayFightMode) && !GameManager.CheckGameMode(GameType.NewReplayMode))
                ScreenShotManager.instance.Shot(ScrennShotEventType.InGame);
        });
    }

    protected override void Disabled() => _ears.Clear();
}
