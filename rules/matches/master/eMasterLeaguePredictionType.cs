namespace Rules.Matches.Master;

/// <summary>Which round of the master league a vote is for.</summary>
public enum eMasterLeaguePredictionType
{
    NONE, PRELIMINARY_VOTE, FINAL_VOTE,
}
