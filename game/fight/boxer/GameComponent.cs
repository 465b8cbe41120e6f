namespace Game.Fight.Boxer;

/// <summary>A system of the match, which the game manager drives.</summary>
public interface GameComponent
{
    void Init();

    /// <summary>Before each match.</summary>
    void Reset();

    /// <summary>Each frame of a match.</summary>
    void UpdateRoundTime();

    /// <summary>The program ends.</summary>
    void OnQuit();
}
