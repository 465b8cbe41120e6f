namespace Game.App;

/// <summary>What timelines call by name on the object of the match.</summary>
public sealed partial class GameManager
{

    /// <summary>Timelines call it by name.</summary>
    public void ActiveFollowingGameCamera()
    {
        if (GameCamera.available)
            GameCamera.instance.ActiveFollowingGameCamera();
    }

    /// <summary>Timelines call it by name.</summary>
    public void DectiveFollowingGameCamera()
    {
        if (GameCamera.available)
            GameCamera.instance.DectiveFollowingGameCamera();
    }
}
