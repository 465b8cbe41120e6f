namespace Game.Features.Boxers;

/// <summary>The missions that lead to mastery.</summary>
public sealed class CharacterMasteryMissionManager : MonoSingleton<CharacterMasteryMissionManager>
{
}
