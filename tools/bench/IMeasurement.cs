namespace Bench;

/// <summary>Compares a road of the game with the least that the same work takes on this machine. Found by itself.</summary>
public interface IMeasurement : IDisposable
{
    string Name { get; }

    /// <summary>How many times as long the game may take.</summary>
    double Limit { get; }

    /// <summary>Rounds before the first that counts.</summary>
    int WarmUps => 10;

    void Game();

    void Bare();
}
