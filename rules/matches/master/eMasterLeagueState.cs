namespace Rules.Matches.Master;

/// <summary>How far the season of the master league has come.</summary>
public enum eMasterLeagueState
{
    NONE, READY, PRELIMINARY_READY, PRELIMINARY_PLAY, FINAL_READY, FINAL_PLAY,
}

public static class MasterLeagueStateExtension
{
    /// <summary>The final, or the vote before it.</summary>
    public static bool IsFinal(this eMasterLeagueState state) => state is eMasterLeagueState.FINAL_READY or eMasterLeagueState.FINAL_PLAY;

    /// <summary>Matches are fought.</summary>
    public static bool IsPlay(this eMasterLeagueState state) => state is eMasterLeagueState.PRELIMINARY_PLAY or eMasterLeagueState.FINAL_PLAY;
}
