namespace Game.App;

/// <summary>
/// The hub of the client in the scene "main": it holds the two boxers and the match, moves between screens and starts all
/// managers. Everybody reaches it through static members, which answer defaults while no main scene lives.
/// </summary>
/// <remarks>
/// GameManager.Match.cs        what a match is about, and what can be asked of it
/// GameManager.SystemReset.cs  the way back to the title
/// </remarks>
public sealed partial class GameManager : MonoSingleton<GameManager>
{
    /// <summary>The soft restart resets it, since it lives and dies with its scene.</summary>
    public override void OnReset()
    {
    }
}
