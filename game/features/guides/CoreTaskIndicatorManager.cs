namespace Game.Features.Guides;

/// <summary>Shows the way to the next task.</summary>
public sealed class CoreTaskIndicatorManager : MonoSingleton<CoreTaskIndicatorManager>
{
    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
