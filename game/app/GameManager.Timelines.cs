namespace Game.App;

/// <summary>What timelines call by name on the object of the match.</summary>
public sealed partial class GameManager
{
    Routine? _coDelayedMegaPunchDownCheck;

    /// <summary>A timeline's own last blow.</summary>
    public void OnMegaPunchDownCheck()
    {
        StopRoutine(_coDelayedMegaPunchDownCheck);
        megapunchHitter ??= Boxers().FirstOrDefault(boxer => boxer.IsPlayingMegaPunch);
        _coDelayedMegaPunchDownCheck = StartRoutine(Punches.DelayedMegaPunchDownCheck(megapunchHitter));
    }

    /// <summary>The camera comes back with the end of the sequence.</summary>
    public void OnMegaPunchRestoreCamera()
    {
    }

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
