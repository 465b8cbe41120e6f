namespace Game.Features.Boxers.Shows;

/// <summary>Takes a picture of somebody's boxer where he is at home. What that place is, and what stands in it, says each kind.</summary>
public abstract class HomePicture : SceneComponent
{
    const string ENEMY_OBJECT_NAME = "Enemy_Dummy", ENEMY_ANIMATION = "Idle";

    UIRenderTextureUtil? _util;
    Character? _playerObject;

    protected abstract Vector3 LensPlace { get; }

    /// <param name="done">Gets the picture, which is the caller's. Whoever leaves before it is there never hears of it.</param>
    public void CaptureScreen(BasePlayerData owner, int width, int height, Action<Texture> done)
    {
        DestroyObjects();
        if (GameLoop.isHeadless || AssetLoader.Load<SceneObject>($"scenes/{SceneOf(owner)}") is not { } home)
            return;

        _util = UIRenderTextureUtil.Create("Home", new(0, 4000, 1200));
        (_util.Width, _util.Height) = (width, height);
        (_util.Lens.fieldOfView, _util.Lens.farClip) = (30, 400);
        _util.Lens.transform.localPosition = LensPlace;

        // The light of the place where the player is stays as it is.
        foreach (var part in home.transform.Where(part => part.sceneObject.name is not ("Light" or "Camera" or "StageFloor")))
            part.sceneObject.Copy(_util.SpawnTransform);
        Furnish(_util.sceneObject, owner);
        new CharacterCreateBuilder().SetPlayerData(owner).SetParent(_util.SpawnTransform).SetScenelingName(ENEMY_OBJECT_NAME).Build(boxer => _playerObject = boxer);
        StartRoutine(Capture(_util, owner, done));
    }

    /// <summary>The name of the place.</summary>
    protected abstract string SceneOf(BasePlayerData owner);

    /// <summary>Puts there what he owns.</summary>
    protected abstract void Furnish(SceneObject home, BasePlayerData owner);

    protected override void Disabled() => DestroyObjects();

    IEnumerator Capture(UIRenderTextureUtil util, BasePlayerData owner, Action<Texture> done)
    {
        while (!util.isGone && _playerObject is not { isDone: true })
            yield return null;

        if (_playerObject is { isGone: false })
        {
            _playerObject.transform.localRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(168));
            _playerObject.Idle(ENEMY_ANIMATION);
        }
        for (var frame = 0; frame < 3; frame++)
            yield return WaitFor.FrameEnd;

        // Another scene took the place away meanwhile: it is built once more.
        if (util.isGone)
        {
            CaptureScreen(owner, util.Width, util.Height, done);
            yield break;
        }
        done(util.CreateCaptureTexture());
        DestroyObjects();
    }

    void DestroyObjects()
    {
        _util.OrNull()?.sceneObject.Destroy();
        (_util, _playerObject) = (null, null);
    }
}
