namespace Game.Features.Leagues.Opponents;

/// <summary>What the screen before a match says about a match of one kind.</summary>
public interface IMatchPreview
{
    /// <summary>Shows itself for the match that comes.</summary>
    void Init();

    void Close();
}
