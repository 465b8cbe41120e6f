namespace Game.Features.Training;

/// <summary>Sponsors and what they are good for in a match.</summary>
public sealed class SponsorManager : MonoSingleton<SponsorManager>
{
}
