namespace Rules.Leagues;

/// <summary>How far the season of the master league has come.</summary>
public enum eMasterLeagueState
{
    NONE, READY, PRELIMINARY_READY, PRELIMINARY_PLAY, FINAL_READY, FINAL_PLAY,
}
