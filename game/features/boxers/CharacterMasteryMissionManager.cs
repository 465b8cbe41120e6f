namespace Game.Features.Boxers;

/// <summary>The missions that lead to mastery.</summary>
public sealed class CharacterMasteryMissionManager : MonoSingleton<CharacterMasteryMissionManager>
{
    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
