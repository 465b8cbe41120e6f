namespace Game.Features.Guides;

/// <summary>Buttons that lead to what the player needs next.</summary>
public sealed class DestinationTractionDataManager : MonoSingleton<DestinationTractionDataManager>
{
    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
