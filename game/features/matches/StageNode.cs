namespace Game.Features.Matches;

/// <summary>The part of a stage that belongs to one screen: while it stands there, its camera shows it.</summary>
public abstract class StageNode : SceneComponent
{
    public SceneObject SceneCamera = null!;

    /// <summary>Whoever changes the background knows of one camera only, which need not be this one.</summary>
    protected override void EachFrame()
    {
        if (SceneCamera.active && CameraUtil.GetMainCameraCount() == 1)
            return;

        SceneCamera.active = true;
        CameraUtil.DeactiveMainCameras(SceneCamera.Get<Camera>());
    }
}
