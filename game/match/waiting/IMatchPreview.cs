namespace Game.Match.Waiting;

/// <summary>What stands between the boxers before a match of one kind.</summary>
public interface IMatchPreview
{
    /// <summary>Shows itself for the match that comes.</summary>
    void Init();

    /// <summary>The search for an opponent goes on. Most kinds know theirs from the start.</summary>
    void UpdateUI(OpponentSearchState searchState);

    void Close();
}
