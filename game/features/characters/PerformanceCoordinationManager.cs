namespace Game.Features.Characters;

/// <summary>Victory moves, taunts and other shows of the boxers.</summary>
public sealed class PerformanceCoordinationManager : NormalSingleton<PerformanceCoordinationManager>
{
    /// <summary>Looks again which of them the player owns and uses.</summary>
    public void UpdateOwnInfos()
    {
    }

    public void Init(Intent it)
    {
    }
}
