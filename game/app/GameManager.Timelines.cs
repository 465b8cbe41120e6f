namespace Game.App;

/// <summary>What timelines call by name on the object of the match.</summary>
public sealed partial class GameManager
{
    public void ActiveFollowingGameCamera()
    {
        if (GameCamera.available)
            GameCamera.instance.ActiveFollowingGameCamera();
    }

    public void DectiveFollowingGameCamera()
    {
        if (GameCamera.available)
            GameCamera.instance.DectiveFollowingGameCamera();
    }
}
