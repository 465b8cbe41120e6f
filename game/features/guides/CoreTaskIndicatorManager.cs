namespace Game.Features.Guides;

/// <summary>Shows the way to the next task.</summary>
public sealed class CoreTaskIndicatorManager : MonoSingleton<CoreTaskIndicatorManager>
{
}
