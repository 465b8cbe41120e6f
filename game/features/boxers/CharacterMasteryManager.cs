namespace Game.Features.Boxers;

/// <summary>What each boxer became a master of.</summary>
public sealed class CharacterMasteryManager : MonoSingleton<CharacterMasteryManager>
{
}
