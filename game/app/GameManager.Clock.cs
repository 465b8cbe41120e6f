namespace Game.App;

/// <summary>
/// The device's date may be set while the game runs, and a device that sleeps stops every clock but that one. All that opens or expires would be wrong
/// until the next answer, and the line may be dead.
/// </summary>
public sealed partial class GameManager
{
    static readonly TimeSpan _leastJump = TimeSpan.FromSeconds(2);

    /// <summary>Any answer of the server tells its time. Who asks something that holds up nobody asks it now.</summary>
    public static event Action? OnDateSet;

    /// <summary>When the running clock began, by the date.</summary>
    DateTime? _clockBegan;

    void WatchTheDate()
    {
        var began = Clock.utcNow - TimeSpan.FromSeconds(Clock.realTime);
        if (_clockBegan is { } before && (began - before).Duration() > _leastJump)
        {
            WebCall.Renew();
            if (IsLoadingDone)
                OnDateSet?.Invoke();
        }
        _clockBegan = began;
    }
}
