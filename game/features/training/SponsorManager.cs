namespace Game.Features.Training;

/// <summary>Sponsors and what they are good for in a match.</summary>
public sealed class SponsorManager : MonoSingleton<SponsorManager>
{
    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
